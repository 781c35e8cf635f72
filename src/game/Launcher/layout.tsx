import { safeArea } from '../../core/safeArea';
import { prefab } from '../../engine';
import { LoadingStrip } from '../../login/flow/LoadingStrip';
import { Launcher } from './Launcher';

const brown = '#6b3a17';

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

/** Loading bar over the living picture, and the dialog that offers to try again. */
export const launcherLayout = (prepare: () => Promise<unknown>) =>
  prefab(() => (
    <node name="Launcher" use={[[Launcher, { prepare }], safeArea]}>
      <node name="Loading_item">
        <LoadingStrip name="LoadBar" text="LoadText" />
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
