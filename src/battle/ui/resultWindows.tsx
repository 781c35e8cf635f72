import { type Children, clickOf, type Element, type LayoutProps, type Use } from '../../engine';
import { Celebration, PrimaryButton, TapToClose, Text } from '../../ui/kit';
import { UI_Lost } from './UI_Lost';
import { UI_Win } from './UI_Win';

// The result windows of other modes derive from these classes and lay themselves out with the elements below.
export { UI_Lost, UI_Win };

export interface ResultLayoutProps {
  name: string;
  use: Use;
  /** What the mode has to tell, below the heading. */
  children?: Children;
}

/** A dark band across the screen between two fine lines. */
export function ResultBand({ lines = '#FFD75E90', children, ...props }: LayoutProps & { lines?: string }): Element {
  return (
    <column src="ui/strip" w={750} gap={22} padding={{ top: 36, bottom: 42 }} {...props}>
      <shape color={lines} h={3} margins={{ left: 110, right: 110, top: 0 }} />
      <shape color={lines} h={3} margins={{ left: 110, right: 110, bottom: 0 }} />
      {children}
    </column>
  );
}

function ResultLayout({ name, use, children }: ResultLayoutProps): Element {
  return (
    <node name={name} use={use}>
      <TapToClose name="bg" shade />
      <column name="root" gap={18} y={30}>
        {children}
        <Text role="scene" text="点击任意处关闭" h={70} />
      </column>
    </node>
  );
}

export function WinLayout({
  children,
  rewardTitle = 'txt_battle_rewards',
  ...props
}: ResultLayoutProps & { rewardTitle?: string }): Element {
  return (
    <ResultLayout {...props}>
      <Celebration title="txt_battle_won" who="hero" />
      <column name="battle_vs_result" active={false} />
      {children}
      <ResultBand name="rewards">
        <Text role="scene" text={rewardTitle} />
        <grid name="rewardNode" columns={5} gap={20} rowGap={24} />
      </ResultBand>
      <column name="tips" gap={12} active={false}>
        <PrimaryButton
          name="nextLevel"
          w={260}
          h={88}
          text="下一关"
          click={clickOf(UI_Win, 'onClickBtn', 'nextLevel')}
        />
        <Text role="scene" name="tipsLabel" />
      </column>
    </ResultLayout>
  );
}

const advice = [
  { name: 'pet', guide: '18', icon: 'FunUnlock/pet', text: '培养随从' },
  { name: 'equip', guide: '1', icon: 'FunUnlock/suit', text: '提升装备' },
  { name: 'train', guide: '5', icon: 'FunUnlock/anvil', text: '提升铁砧等级' },
];

/** The heading of every lost battle. */
export function Defeat(): Element {
  return (
    <node w={560} h={230}>
      <sprite src="BattleWin/defeat" y={44} />
      <row src="BattleWin/ribbon_defeat" w={460} h={104} y={-62} justify="center" padding={{ bottom: 10 }}>
        <Text role="sceneLarge" size={52} letterSpacing={6} text="txt_battle_lost" />
      </row>
    </node>
  );
}

export function LostLayout({ children, ...props }: ResultLayoutProps): Element {
  return (
    <ResultLayout {...props}>
      <Defeat />
      {children}
      <ResultBand lines="#A9C0D690">
        <row gap={20}>
          {advice.map(({ name, guide, icon, text }) => (
            <button name={name} w={204} h={216} click={clickOf(UI_Lost, 'onClickUpPower', guide)}>
              <sprite src="ui/sheet" w={204} h={216} />
              <sprite src={icon} w={116} h={116} y={28} />
              <Text text={text} y={-60} />
            </button>
          ))}
        </row>
        <Text role="scene" text="你可以通过以上方式增加实力！" />
      </ResultBand>
    </ResultLayout>
  );
}
