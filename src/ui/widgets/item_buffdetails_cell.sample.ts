import type { Sample } from '../../gallery/sample';
import { item_buffdetails_cell } from './item_buffdetails_cell';

export default {
  after: node =>
    node.get(item_buffdetails_cell)!.UpdateContent({
      title: '勇气之歌',
      des: '<color=#00ab65>攻强提高10%</color>，每回合开始时恢复3%生命',
    }),
} satisfies Sample;
