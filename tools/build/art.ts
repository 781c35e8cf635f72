import { writeBundles } from '../../art/build/bundles';
import { writeCredits } from '../../art/build/credits';
import { sharedSkeletons, startSkeletons } from '../../art/figures';
import { catches } from '../../art/figures/catch';
import { allPictures } from '../../art/pictures';
import type { BuildStep } from './step';

const step: BuildStep = {
  name: 'art',
  inputs: ['art', 'content', 'src', 'tools/build/art.ts'],
  outputs: ['out/public/bundles/ui.json', 'out/public/bundles/Spine.json', 'out/public/credits.json'],
  async run() {
    const pictures = allPictures();
    const fish = Object.keys(pictures).filter(path => path.startsWith('Fish/'));
    const skeletons = { ...sharedSkeletons(), ...startSkeletons().skeletons, ...catches(fish) };
    const sizes = await writeBundles(pictures, skeletons, 'out/public/bundles');
    await writeCredits();
    const total = [...sizes.values()].reduce((sum, size) => sum + size, 0);
    console.log(`art: ${sizes.size} images, ${(total / 1024).toFixed(0)} KB`);
  },
};

export default step;

if (import.meta.filename === process.argv[1]) await step.run();
