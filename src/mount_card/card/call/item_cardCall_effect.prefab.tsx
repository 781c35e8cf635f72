import { type ClipData, type ClipTrack, prefab } from '../../../engine';
import { TurningLight } from '../../../ui/effects/shine';
import { qualityOf } from '../cardRules';

/** A fan of cards from the edges to the middle: card, place, tilt and width. */
const fan = [
  [30001, -216, -42, 22, 128],
  [30002, 216, -42, -22, 128],
  [40004, -122, -6, 11, 148],
  [40009, 122, -6, -11, 148],
  [50004, 0, 14, 0, 176],
] as const;
const frames: Record<number, string> = {
  3: 'frame/frame_card_purple',
  4: 'frame/frame_card_yellow',
  5: 'frame/frame_card_red',
};

const ROUND = 3.6;

/** Neighbours rise and sink by turns. */
function floating(place: number): ClipTrack {
  const height = Math.floor(place / 2) % 2 ? -9 : 9;
  return {
    dy: [
      [0, 0, 'sineInOut'],
      [ROUND / 2, height, 'sineInOut'],
      [ROUND, 0],
    ],
  };
}

const float: ClipData = {
  duration: ROUND,
  loop: true,
  tracks: Object.fromEntries(fan.map((_, place) => [`card${place}`, floating(place)])),
};

export default prefab(() => (
  <node name="item_cardCall_effect">
    <TurningLight size={620} />
    <clips of={{ float }} play>
      {fan.map(([id, x, y, angle, w], place) => (
        <node name={`card${place}`} x={x} y={y} angle={angle}>
          <sprite src={`Cards_big/card_${id}`} w={w - 8} h={w * 1.36 - 8} />
          <sprite src={frames[qualityOf(id)]!} w={w} h={w * 1.36} />
        </node>
      ))}
    </clips>
  </node>
));
