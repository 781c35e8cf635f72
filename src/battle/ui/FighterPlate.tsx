import { TableHelper } from '../../core/TableHelper';
import { Component, type Element, Label, type LayoutProps, register, Sprite } from '../../engine';
import { Health, HealthBar, Text, Tile } from '../../ui/kit';
import type { LogicActor } from '../sim';

/** Head, name and health of one side, at the top of the battle screen. */
export class FighterStatus extends Component {
  static {
    register(FighterStatus, 'FighterStatus');
  }

  private actor: LogicActor | undefined;
  private bar: Health | undefined;

  /** @param name by default that of the figure */
  show(actor: LogicActor, name?: string): void {
    const figure = TableHelper.getTableRow('NpcCfg', actor.id)?.config;
    this.actor = actor;
    this.node.find('head')!.get(Sprite)!.path = figure ? `Heads/${figure.Head}` : '';
    this.node.find('name')!.get(Label)!.text = name || actor.config.name;
    this.bar = this.node.first(Health)!;
    this.bar.node.active = !actor.isAlwaysAlive;
    this.bar.change(actor.healthy, true);
  }

  override update(): void {
    const { actor, bar } = this;
    const health = Math.min(1, actor?.healthy ?? 1);
    if (bar && bar.progress !== health) bar.change(health);
  }
}

export function FighterPlate({ enemy = false, ...props }: LayoutProps & { enemy?: boolean }): Element {
  return (
    <row gap={12} fromRight={enemy} {...props} use={FighterStatus}>
      <Tile w={84} tone={enemy ? 'red' : 'orange'} iconName="head" transition="none" />
      <column gap={6} align={enemy ? 'end' : 'start'}>
        <Text role="scene" name="name" fit="line" maxWidth={236} />
        <HealthBar w={236} h={28} enemy={enemy} />
      </column>
    </row>
  );
}
