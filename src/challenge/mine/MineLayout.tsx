import { GuideData } from '../../adventure/guide/GuideData';
import { GUIDE_KEY, MINE_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { type Children, type Element, Label, register, ScrollView, Sprite, whole } from '../../engine';
import { Text } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';
import { MineCFGUtils } from './MineCFGUtils';
import { G_MineData } from './MineData';
import { MineItem, MinePlace } from './MineItem';
import { pictureOf } from './mineTexts';

/** Where each position stands, from the map's lower left corner. Those behind come first. */
const places: [id: number, x: number, y: number][] = [
  [101, 420, 270],
  [302, 1110, 250],
  [402, 1720, 250],
  [404, 2000, 250],
  [501, 2610, 130],
  [301, 900, 70],
  [303, 1320, 70],
  [201, 200, 30],
  [202, 650, 30],
  [401, 1635, 40],
  [403, 1860, 30],
  [405, 2085, 40],
];
/** Where each area ends. The flag lies within area 2. */
const areaEnds = { 2: 760, 3: 1460, 4: 2260, 5: 2960 };
const tiles = [0, 1, 2, 3];
const mapHeight = 700;
const scrollTime = 0.3;

/** The button of an area. `CallBack` hears its type. */
export class MineArenaSwitchItem extends UIbase {
  static {
    register(MineArenaSwitchItem, 'MineArenaSwitchItem');
  }

  private m_type = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_choose', () => this.CallBack(this.m_type));
  }

  override async Show(type: number, highlighted?: number): Promise<void> {
    const [row] = MineCFGUtils.getCFGByType(type);
    const chosen = type === highlighted;
    this.m_type = type;
    this.part('sp_on').active = chosen;
    this.part('sp_icon', Sprite).path = row ? pictureOf(`${row.Icon}_${chosen ? 'on' : 'off'}`) : '';
    this.part('txt_name', Label).text = row?.Name ?? '';
  }
}

/** The map that scrolls sideways, and the buttons of its areas. */
export class MineLayout extends UIbase {
  static {
    register(MineLayout, 'MineLayout');
  }

  /** The highlighted area. */
  private m_arenaType: number | undefined;
  /** The view moves by itself, towards an area that is highlighted already. */
  private steering = false;
  /** The player has looked at another place. */
  private moved = false;
  /** The player's position when the view last went there by itself. */
  private home: number | undefined;

  private get view(): ScrollView {
    return this.part('root_scrollview', ScrollView);
  }

  private get areas(): number[] {
    return MineCFGUtils.getCFGAllType().filter(type => this.get(`point_arena_${type}`));
  }

  override InitUI(): void {
    this.view.events.on('scroll', () => this.steering || this.highlightAt(this.view.offset.x + this.halfView));
    this.view.node.capture('touch-start', () => {
      this.steering = false;
      this.moved = true;
    });
    this.on(MINE_MSG.EVENT, (kind: MINE_MSG, id?: number) => {
      if (kind === MINE_MSG.MINE_LOCATE) this.locate(id, scrollTime);
    });
  }

  override async Show(): Promise<void> {
    this.m_arenaType = undefined;
    this.moved = false;
    this.showPositions();
    this.locate();
  }

  /** News of the positions. The view stays where the player took it. */
  refresh(): void {
    this.showPositions();
    if (!this.moved && G_MineData.getCurrentOccupyMineId() !== this.home) this.locate();
  }

  private showPositions(): void {
    for (const { Id } of MineCFGUtils.getCFG()) {
      if (this.get(`mine_item_${Id}`)) void this.part(`mine_item_${Id}`, MineItem).Show(Id);
      else logger.error(`[MineLayout] - mine_item_${Id} is not exist on layout`);
    }
  }

  /** The button of an area or of a position. */
  buttonOf(name: string) {
    return this.part(name).find('btn_choose');
  }

  private get halfView(): number {
    return this.view.node.width / 2;
  }

  private middleOf(type: number): number {
    const end = (area: number) => this.node.find(`point_arena_${area}`)?.x ?? 0;
    return (end(type - 1) + end(type)) / 2;
  }

  private highlightAt(x: number): void {
    const distance = (type: number) => Math.abs(this.middleOf(type) - x);
    this.highlight(this.areas.reduce((best, type) => (distance(type) < distance(best) ? type : best)));
  }

  private highlight(chosen: number): void {
    if (chosen === this.m_arenaType) return;
    this.m_arenaType = chosen;
    for (const type of this.areas) {
      const button = this.part(`mine_area_swtich_item_${type}`, MineArenaSwitchItem);
      button.CallBack = () => this.onArea(type);
      void button.Show(type, chosen);
    }
  }

  private onArea(type: number): void {
    this.moved = true;
    if (type !== this.m_arenaType) this.centre(this.middleOf(type), scrollTime);
    // The next step points at a building, which must have arrived.
    GuideData.Instance.setDelay(GUIDE_KEY.stormBtnruins);
    void GuideData.Instance.runDelay(GUIDE_KEY.stormBtnruins, scrollTime + 0.05);
  }

  /** Without a position, the first area. */
  private locate(id = G_MineData.getCurrentOccupyMineId(), seconds = 0): void {
    this.home = G_MineData.getCurrentOccupyMineId();
    const x = id ? this.node.find(`mine_item_${id}`)?.x : this.middleOf(this.areas[0]!);
    if (x !== undefined) this.centre(x, seconds);
  }

  private centre(x: number, seconds: number): void {
    this.steering = true;
    this.highlightAt(x);
    this.view.stop();
    this.view.scrollTo({ x: x - this.halfView }, seconds);
  }
}

function AreaButton({ type }: { type: string }): Element {
  return (
    <node name={`mine_area_swtich_item_${type}`} w={162} h={96} use={MineArenaSwitchItem}>
      <button name="btn_choose" w={162} h={96}>
        <sprite src="ui/inset" margins={whole} />
        <sprite name="sp_on" src="ui/row_on" margins={whole} active={false} />
        <sprite name="sp_icon" w={58} h={58} y={15} />
        <Text size={23} name="txt_name" y={-26} />
      </button>
    </node>
  );
}

/** Its children lie over the map and do not scroll. */
export function MineMap({ w, children }: { w: number; children?: Children }): Element {
  const tileWidth = areaEnds[5] / tiles.length;
  return (
    <column name="mine_layout" gap={8} use={MineLayout}>
      <node w={w} h={mapHeight + 12}>
        <scroll name="root_scrollview" horizontal vertical={false} w={w - 12} h={mapHeight}>
          <node name="root_content" w={areaEnds[5]} h={mapHeight} ax={0} ay={0}>
            {tiles.map(tile => (
              <sprite
                src={`UIMainWin/UI_Mine/map_${tile}`}
                x={tile * tileWidth}
                w={tileWidth + 2}
                h={mapHeight}
                ax={0}
                ay={0}
              />
            ))}
            {Object.entries(areaEnds).map(([type, x]) => (
              <node name={`point_arena_${type}`} x={x} />
            ))}
            {places.map(([id, x, y]) => (
              <MinePlace name={`mine_item_${id}`} x={x} y={y} />
            ))}
          </node>
        </scroll>
        <sprite src="ui/view" margins={whole} />
        {children}
      </node>
      <row name="root_mine_area_swtich" gap={6}>
        {Object.keys(areaEnds).map(type => (
          <AreaButton type={type} />
        ))}
      </row>
    </column>
  );
}
