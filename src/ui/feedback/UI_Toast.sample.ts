import type { Sample } from '../../gallery/sample';

export default { args: ['服务器列表加载失败，请稍后重试'], backdrop: 'start/scene' } satisfies Sample;
