import type { Sample } from '../../gallery/sample';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { petSample } from '../samples';

export default { ...petSample(1), after: node => node.first(InfiniteList)?.CallBack(6 as never) } satisfies Sample;
