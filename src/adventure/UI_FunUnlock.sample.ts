import type { Sample } from '../gallery/sample';

export default { args: [8], backdrop: 'UIMain/bg_main_dayafter' } satisfies Sample;
