import { EGlobalId } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { Component, type Element, Label, type NodeProps, register, Skeleton, stopTweens, tween } from '../../engine';
import { colors, Text } from '../../ui/kit';
import { showCornerHint } from '../../ui/redpoint/showRedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { G_PetData, type Pet } from '../PetData';
import { HELP_POSITIONS } from '../petRules';
import { showPetFigure } from '../widgets/looks';

/** The role level that opens an assist position. */
export const helpLevel = (pos: number): number => GlobalCFGUtils.get(EGlobalId.petHelpRoleLevels)[pos] ?? 0;

/** One position on the ring: closed, empty or with its pet. `CallBack` hears a tap. */
export class PetHelpGrid extends UIbase {
  static {
    register(PetHelpGrid, 'PetHelpGrid');
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_click', () => this.CallBack());
  }

  override async Show(pos: number, pet: Pet | undefined, open: boolean, own: boolean): Promise<void> {
    this.part('root_lock').active = !open;
    this.part('root_empty').active = open && !pet;
    this.part('sp_add').active = own;
    showCornerHint(this.part('sp_add'), own && G_PetData.getPetHelpChooseList().length > 0);
    this.part('txt_lock', Label).text = i18nLanguage('txt_pet_help_pos_unlock_level', { level: helpLevel(pos) });
    showPetFigure(this.part('root_avatar', Skeleton), open ? pet : undefined);
  }
}

/** Half the width and half the depth of the ring. Its front lies at the origin. */
const RADIUS = { x: 248, y: 80 };
/** How far behind the front a position would shrink to nothing. */
const VANISHING = 600;
const SECONDS_PER_STEP = 0.22;

/** Places the five positions on a ring and turns it, by time, the shorter way. */
export class PetHelpRing extends Component {
  static {
    register(PetHelpRing, 'PetHelpRing');
  }

  /** The position at the front; between two of them while the ring turns. */
  private front = 0;

  /** Puts the first position at the front at once. */
  reset(): void {
    stopTweens(this.node);
    this.place(0);
  }

  get grids(): PetHelpGrid[] {
    return this.node.all(PetHelpGrid);
  }

  /** False when the window has gone meanwhile. */
  async turnTo(pos: number): Promise<boolean> {
    const ahead = (pos - this.front + HELP_POSITIONS) % HELP_POSITIONS;
    const steps = ahead > HELP_POSITIONS / 2 ? ahead - HELP_POSITIONS : ahead;
    const seconds = Math.abs(steps) * SECONDS_PER_STEP;
    const turn = tween(this.node).run(seconds, this.front, this.front + steps, front => this.place(front), 'sineInOut');
    if (!(await turn.done)) return false;
    this.place(pos);
    return true;
  }

  private place(front: number): void {
    this.front = front;
    for (const [pos, node] of this.node.children.entries()) {
      const angle = ((pos - front) / HELP_POSITIONS) * 2 * Math.PI;
      const depth = RADIUS.y * (1 - Math.cos(angle));
      node.setPosition(RADIUS.x * Math.sin(angle), depth);
      node.setScale((VANISHING - depth) / VANISHING);
      node.z = -Math.round(depth);
    }
  }
}

export function HelpRing(props: NodeProps): Element {
  return (
    <node name="root_help_pos" {...props} use={PetHelpRing}>
      {Array.from({ length: HELP_POSITIONS }, (_, pos) => (
        <node name={`PetHelpGrid_${pos}`} use={PetHelpGrid}>
          <sprite src="UIMainWin/UI_Pet/ring" w={150} h={50} color={colors.shine} />
          <node scale={0.72}>
            <skeleton name="root_avatar" />
          </node>
          <node name="root_empty">
            <sprite name="sp_add" src="ui/plus" w={60} h={60} y={44} fit="inside" />
          </node>
          <node name="root_lock">
            <sprite src="ui/lock" w={56} h={56} y={60} fit="inside" />
            <Text role="sceneSmall" size={26} name="txt_lock" y={10} />
          </node>
          <button name="btn_click" w={130} h={160} y={56} transition="none" />
        </node>
      ))}
    </node>
  );
}
