import { i18nLanguage } from '../../core/language';
import { Label, type Node, register, Sprite } from '../../engine';
import { equipLooks } from '../../ui/items/equipLooks';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { AnvilDta, type Probability } from './AnvilDta';
import { chanceText, weightOf } from './odds';

const pictures = 'UIMainWin/UI_Anvil/';

/** The anvil's table of chances: a row for each quality, a column for this level and, below the top, one for the next. */
export class AnvilOdds extends GuiWindow {
  static {
    register(AnvilOdds, 'AnvilOdds');
  }

  showProbability(): void {
    const anvil = AnvilDta.Instance;
    const top = anvil.judgeMax();
    this.showTitle(anvil.lv, top);
    const now = anvil.getProbability(anvil.lv);
    const next = anvil.getProbability(anvil.lv + 1);
    const lowest = anvil.getMinQuality();
    this.part('listNode').children.forEach((row, i) => {
      const quality = lowest + i;
      const name = row.child('tipLbl')!.get(Label)!;
      name.text = equipLooks.getQualityLabel(quality);
      name.color = equipLooks.getQualityColor(quality);
      const looks = equipLooks.getAnvilInfo(quality)!;
      const wide = equipLooks.getAnvilMaxInfo(quality)!;
      if (top) showBar(row.child('left')!, wide.bgSP, wide.bgColor, now, quality);
      else {
        showBar(row.child('left')!, looks.leftSp, looks.leftColor, now, quality);
        showBar(row.child('right')!, looks.rightSp, looks.rightColor, next, quality);
      }
      row.child('arrow')!.active = row.child('right')!.active = !top;
    });
  }

  private showTitle(level: number, top: boolean): void {
    const title = this.part('titleNode');
    title.child('left')!.get(Sprite)!.path = `${pictures}bg_window_title_s${top ? '' : '_1'}`;
    title.child('arrow')!.active = title.child('right')!.active = !top;
    title.find('currentLv')!.get(Label)!.text = i18nLanguage('txt_anvil_currentlv', { 0: level });
    title.find('nextLv')!.get(Label)!.text = i18nLanguage('txt_anvil_nextLv', { 0: level + 1 });
  }
}

function showBar(bar: Node, path: string, color: string, odds: Probability, quality: number): void {
  Object.assign(bar.get(Sprite)!, { path, color });
  const weight = weightOf(odds, quality);
  bar.opacity = weight ? 255 : 130;
  bar.first(Label)!.text = chanceText(weight, odds.total);
}
