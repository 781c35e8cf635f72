import { safeArea } from '../../core/safeArea';
import { BlockInput, prefab } from '../../engine';
import { Launcher } from './Launcher';

const brown = '#6b3a17';

/** The picture behind the loading screen: all of it is shown on the widest phones, less on slim ones. */
const picture = { w: 1000, h: 1624 };

function DialogButton({ name, x, src }: { name: string; x: number; src: string }) {
  const size = { w: 232, h: 92 };
  return (
    <button name={name} x={x} {...size}>
      <sprite src={src} {...size} />
      <node name="root">
        <label name="txt_" size={34} y={4} outline={{ color: brown, width: 5 }} />
      </node>
    </button>
  );
}

/** Loading screen with the dialog that offers to try again. */
export const launcherLayout = (prepare: () => Promise<unknown>) =>
  prefab(() => (
    <node name="Launcher" use={[[Launcher, { prepare }], safeArea]}>
      <sprite name="bg" src="start/scene" {...picture} use={BlockInput} />
      <label name="title" text="星野冒险" size={112} color="#FFE27A" outline={{ color: brown, width: 16 }} />
      <node name="Loading_item">
        <progress name="LoadBar" w={560} h={40}>
          <sprite src="ui/bar_back" w={560} h={40} />
          <sprite name="bar" src="ui/bar_gold" x={-273} ax={0} w={546} h={26} />
          <label name="LoadText" text="0%" size={26} outline={{ color: brown, width: 5 }} />
        </progress>
      </node>
      <node name="UI_ConfirmDialog">
        <shape color="#12262eb0" w={6000} h={6000} />
        <node name="root">
          <sprite src="ui/panel" w={600} h={360} />
          <rich name="rtxt" y={50} w={500} h={140} size={36} color="#8D562C" />
          <node name="root_btns" y={-96}>
            <DialogButton name="btn_cancel" x={-132} src="ui/button_grey" />
            <DialogButton name="btn_confirm" x={132} src="ui/button_gold" />
          </node>
        </node>
      </node>
    </node>
  ));
