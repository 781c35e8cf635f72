import { type ClipData, Clips, Component, type Element, type NodeProps, register } from '../../engine';
import { TurningLight } from '../../ui/effects/shine';

const boxDrop: ClipData = {
  duration: 0.7,
  tracks: {
    closeNode: {
      y: [
        [0, 700, 'quadIn'],
        [0.4, 0, 'quadOut'],
        [0.52, 26, 'quadIn'],
        [0.64, 0],
      ],
      scaleY: [
        [0.38, 1],
        [0.44, 0.8],
        [0.54, 1.06],
        [0.7, 1],
      ],
    },
    light: {
      opacity: [
        [0.4, 0],
        [0.7, 110],
      ],
    },
  },
};

const openBox: ClipData = {
  duration: 0.9,
  tracks: {
    closeNode: {
      y: [[0, 0]],
      angle: [
        [0, 0],
        [0.1, 7],
        [0.2, -7],
        [0.3, 7],
        [0.4, 0],
      ],
      opacity: [
        [0.4, 255],
        [0.42, 0],
      ],
    },
    openNode: {
      opacity: [
        [0.39, 0],
        [0.41, 255],
      ],
      scale: [
        [0.4, 0.9, 'backOut'],
        [0.65, 1],
      ],
    },
    light: {
      opacity: [
        [0.4, 110],
        [0.55, 255],
      ],
    },
  },
};

/** The box of a floor without a monster. */
export class item_towerBox extends Component {
  static {
    register(item_towerBox, 'item_towerBox');
  }

  /** Lets it fall onto the floor, closed. */
  init(): void {
    this.reset();
    this.node.get(Clips)!.play('boxDrop');
  }

  /** Ends when the lid is up. */
  async openbox(): Promise<void> {
    this.reset();
    await this.node.get(Clips)!.playOnce('openBox');
  }

  private reset(): void {
    const lid = this.node.child('closeNode')!;
    Object.assign(lid, { opacity: 255, angle: 0, scaleY: 1 });
    this.node.child('openNode')!.opacity = 0;
    this.node.active = true;
  }
}

export function TowerBox(props: NodeProps): Element {
  return (
    <node
      name="item_towerBox"
      active={false}
      {...props}
      use={[item_towerBox, [Clips, { clips: { boxDrop, openBox } }]]}
    >
      <node name="light" y={90} opacity={0}>
        <TurningLight size={420} />
      </node>
      <sprite name="closeNode" src="UIMainWin/UI_Tower/box_closed" ay={0.06} />
      <sprite name="openNode" src="UIMainWin/UI_Tower/box_open" ay={0.06} opacity={0} />
    </node>
  );
}
