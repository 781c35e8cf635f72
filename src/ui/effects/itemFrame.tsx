import { type ClipData, Clips, type Color, type Prefab, prefab } from '../../engine';

/** A shining edge around an item, as large as its node is made. On a rare one a star twinkles in the corner. */
export function itemFrame(name: string, color: Color, rare: boolean): Prefab {
  const round = rare ? 1.2 : 1.8;
  const shine: ClipData = {
    duration: round,
    loop: true,
    tracks: {
      '': {
        opacity: [
          [0, 110, 'sineInOut'],
          [round / 2, 255, 'sineInOut'],
          [round, 110],
        ],
      },
      ...(rare && {
        star: {
          angle: [
            [0, 0],
            [round, -180],
          ],
          scale: [
            [0, 0.4, 'sineInOut'],
            [round / 2, 1.1, 'sineInOut'],
            [round, 0.4],
          ],
        },
      }),
    },
  };
  return prefab(() => (
    <sprite
      name={name}
      src="ui/edge"
      w={106}
      h={106}
      color={color}
      use={[Clips, { clips: { shine }, playOnShow: true }]}
    >
      {rare && <sprite name="star" src="ui/spark" w={44} h={44} margins={{ right: -8, top: -8 }} />}
    </sprite>
  ));
}
