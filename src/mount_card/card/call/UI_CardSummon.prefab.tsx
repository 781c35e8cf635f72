import { prefab, whole } from '../../../engine';
import { burst, Effect, sparks } from '../../../ui/effects/lights';
import { Celebration, CloseButton, Column, colors } from '../../../ui/kit';
import { WithinScreen } from '../../../ui/kit/heights';
import { DrawButtons } from '../../../ui/widgets/DrawButtons';
import { calls } from '../../../ui/window/buttons';
import { GuaranteeBar } from './parts';
import { ResultCard } from './ResultCard';
import { UI_CardSummon } from './UI_CardSummon';

/** Five draws, and the guaranteed card, for which the lower two make room. */
const slots = [
  [0, 160],
  [-226, 160],
  [226, 160],
  [-113, -160],
  [113, -160],
  [0, -160],
] as const;

const guaranteeMet = () =>
  Effect({
    name: 'minEffect',
    duration: 0.7,
    lights: [
      burst({ src: 'ui/glow', size: 320, time: 0.6, color: '#FFB0A0' }),
      burst({ src: 'ui/ring', size: 300, time: 0.6, color: '#FFF6D8' }),
      ...sparks({ count: 10, reach: 170, time: 0.7, size: 44, color: colors.shine }),
    ],
  });

export default prefab(() => (
  <node name="UI_CardSummon" use={UI_CardSummon}>
    <block name="bg" margins={whole}>
      <shape color="#141A3A" margins={whole} />
    </block>
    <node name="root" h={1150} use={WithinScreen}>
      <sprite src="ui/glow" w={1100} h={1100} y={130} color="#5560D8" opacity={150} />
      <Celebration title="召唤结果" y={515} />
      <Column name="bottom" gap={20} y={-400}>
        <GuaranteeBar markName="guardCard" dark>
          <node name="guardLight" active={false}>
            {guaranteeMet()}
          </node>
        </GuaranteeBar>
        <DrawButtons name="buttons" clicks={[calls('B_call_1'), calls('B_call_5')]} />
      </Column>
      <node name="cards" y={120}>
        {slots.map(([x, y]) => (
          <ResultCard x={x} y={y} />
        ))}
      </node>
      <CloseButton x={310} y={536} click={calls('close')} />
    </node>
  </node>
));
