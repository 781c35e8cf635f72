import type { Sample } from '../../gallery/sample';

export default { backdrop: 'UIMain/bg_main_dayafter' } satisfies Sample;
