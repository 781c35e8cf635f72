import { type ClipData, type Element, type LayoutProps, type NodeProps, whole } from '../engine';
import { Gleam } from '../ui/effects/shine';
import { Currency, colors, LabelledButton, type LabelledButtonProps, space, Text } from '../ui/kit';

/** The picture at the top of an offer, in a frame. Its children lie over it. */
export function Poster({
  src = '',
  pictureName = '',
  w = space.inner,
  children,
  ...props
}: NodeProps & { src?: string; pictureName?: string }): Element {
  return (
    <node w={w} {...props}>
      <sprite name={pictureName} src={src} margins={{ left: 3, right: 3, top: 3, bottom: 3 }} />
      <sprite src="ui/view" margins={whole} />
      {children}
    </node>
  );
}

const hover: ClipData = {
  duration: 2.4,
  loop: true,
  tracks: {
    '': {
      dy: [
        [0, -6, 'sineInOut'],
        [1.2, 8, 'sineInOut'],
        [2.4, -6],
      ],
    },
  },
};

/** What an offer is about, gently rising and falling. */
export function Hovering({ children, ...props }: NodeProps): Element {
  return (
    <node {...props}>
      <clips of={{ hover }} play>
        {children}
      </clips>
    </node>
  );
}

/** Buys an offer for money. */
export function BuyButton({ w = 260, children, ...props }: LabelledButtonProps): Element {
  return (
    <LabelledButton tone="blue" w={w} h={84} {...props}>
      <node floating y={4}>
        <Gleam w={w} h={76} />
      </node>
      {children}
    </LabelledButton>
  );
}

/** A former price with a line through it. */
export function StruckPrice({ textName, ...props }: LayoutProps & { textName: string }): Element {
  return (
    <row h={30} {...props}>
      <Text role="note" name={textName} />
      <shape color="#D2452F" h={2} margins={{ left: -4, right: -4, y: 0 }} />
    </row>
  );
}

/** A red seal with how much an offer gives back. */
export function RebateSeal({
  textName,
  caption,
  ...props
}: NodeProps & { textName: string; caption: string }): Element {
  return (
    <sprite src="UIMainWin/UI_Pay_Res/seal" w={136} h={136} angle={10} {...props}>
      <Text role="button" size={32} letterSpacing={0} color={colors.shine} name={textName} w={108} h={40} y={13} />
      <Text role="smallButton" size={24} text={caption} y={-21} />
    </sprite>
  );
}

export function CrystalCount(props: LayoutProps): Element {
  return <Currency icon="Common/ic_res_spar" textName="sparNum" {...props} />;
}
