import { clickOf, type Element, type NodeProps, whole } from '../../engine';
import { Text } from '../../ui/kit';
import { ButtonShare, DisableBehavior } from './ButtonShare';

export interface ShareButtonProps extends NodeProps {
  /** An `AdvertisementCfg` id; without one the window calls `setFuncId`. */
  funcId?: number;
  /** What the free use is, such as "免费刷新". */
  text?: string;
  /** The text when a share is next. */
  shareText?: string;
  /** The size of `SmallButton`, for rows and cards. */
  small?: boolean;
  /** Without free uses the button turns grey instead of hiding. */
  grey?: boolean;
  /** Whether the corner shows the free uses left. */
  remains?: boolean;
}

/** The button for a free use by rewarded video or share. Its component is `ButtonShare`. */
export function ShareButton({
  funcId = 0,
  text = '免费',
  shareText = text,
  small = false,
  grey = false,
  remains = true,
  name = 'buttonShare',
  ...props
}: ShareButtonProps): Element {
  const [w, h, icon, lip] = small ? [148, 56, 32, 8] : [230, 76, 42, 10];
  const role = small ? 'smallButton' : 'button';
  const face = (tone: string) => ({
    src: `ui/${small ? 'small' : 'button'}_${tone}`,
    justify: 'center' as const,
    gap: 8,
    padding: { left: 12, right: 12, bottom: lip },
    w: 10,
    h: 10,
    margins: whole,
  });
  const content = (picture: string, words = text) => [
    <sprite src={picture} w={icon} h={icon} fit="inside" />,
    <Text role={role} text={words} />,
  ];
  const disableBehavior = grey ? DisableBehavior.grey : DisableBehavior.hide;
  return (
    <node w={w} h={h} {...props} name={name} use={[ButtonShare, { funcId, disableBehavior }]}>
      <button name="btn_share" margins={whole} click={clickOf(ButtonShare, 'onClick')}>
        <row name="adsNode" {...face('green')}>
          {content('ui/video')}
        </row>
        <row name="shareNode" {...face('green')} active={false}>
          {content('ui/share', shareText)}
        </row>
        <row name="adcdNode" {...face('grey')} active={false}>
          <Text role={role} name="lable_adcd" />
        </row>
        <row name="greyMask" {...face('grey')} active={false}>
          <Text role={role} text={text} />
        </row>
        {remains && (
          <node w={36} h={36} margins={{ top: -12, right: -8 }}>
            <sprite src="ui/round_gold" margins={whole} />
            <Text role="sceneSmall" name="label_remains" y={2} />
          </node>
        )}
      </button>
    </node>
  );
}
