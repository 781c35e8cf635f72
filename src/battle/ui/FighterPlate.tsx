import { TableHelper } from '../../core/TableHelper';
import { Component, type Element, Label, type LayoutProps, ProgressBar, register, Sprite } from '../../engine';
import { Bar, Text, Tile } from '../../ui/kit';
import type { LogicActor } from '../sim';

/** Shares of the bar that it moves in a second. */
const barSpeed = 2;

/** Head, name and health of one side, at the top of the battle screen. */
export class FighterStatus extends Component {
  static {
    register(FighterStatus, 'FighterStatus');
  }

  private actor: LogicActor | undefined;
  private bar: ProgressBar | undefined;

  /** @param name by default that of the figure */
  show(actor: LogicActor, name?: string): void {
    const figure = TableHelper.getTableRow('NpcCfg', actor.id)?.config;
    this.actor = actor;
    this.node.find('head')!.get(Sprite)!.path = figure ? `Heads/${figure.Head}` : '';
    this.node.find('name')!.get(Label)!.text = name || actor.config.name;
    this.bar = this.node.first(ProgressBar)!;
    this.bar.node.active = !actor.isAlwaysAlive;
    this.bar.progress = actor.healthy;
  }

  override update(seconds: number): void {
    const { actor, bar } = this;
    if (!actor || !bar) return;
    const health = Math.min(1, actor.healthy);
    const step = barSpeed * seconds;
    const behind = health - bar.progress;
    if (behind) bar.progress = Math.abs(behind) <= step ? health : bar.progress + Math.sign(behind) * step;
  }
}

export function FighterPlate({ enemy = false, ...props }: LayoutProps & { enemy?: boolean }): Element {
  return (
    <row gap={12} fromRight={enemy} {...props} use={FighterStatus}>
      <Tile w={84} tone={enemy ? 'red' : 'orange'} iconName="head" transition="none" />
      <column gap={6} align={enemy ? 'end' : 'start'}>
        <Text role="scene" name="name" />
        <Bar w={236} h={28} tone={enemy ? 'red' : 'green'} progress={1} />
      </column>
    </row>
  );
}
