import { EChatChannel } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';
import { ChatEntrace } from './ChatEntrace';
import { enterSampleChat } from './sampleChat';

export default {
  backdrop: 'BattleBG/scene_meadow',
  before: enterSampleChat,
  after: node => node.first(ChatEntrace)!.Show(EChatChannel.WORLD),
} satisfies Sample;
