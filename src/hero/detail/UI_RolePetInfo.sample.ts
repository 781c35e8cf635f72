import type { Sample } from '../../gallery/sample';
import { sampleAnswer } from './sampleDetail';
import { enterExampleHeroes } from '../samples';

export default { before: enterExampleHeroes, get args() { return [sampleAnswer()]; } } satisfies Sample;
