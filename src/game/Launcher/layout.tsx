import '../../engine/display/Shape';
import { prefab } from '../../engine';
import { Launcher } from './Launcher';

const brown = '#6b3a17';

/** The picture behind the loading screen: all of it is shown on the widest phones, less on slim ones. */
const picture = { w: 1000, h: 1624 };

function DialogButton({ name, x, src }: { name: string; x: number; src: string }) {
  return (
    <sprite name={name} src={src} x={x} w={232} h={92}>
      <node name="root">
        <label name="txt_" size={34} y={4} outline={{ color: brown, width: 5 }} />
      </node>
    </sprite>
  );
}

/** Loading screen with the dialog that offers to try again. */
export const launcherLayout = (prepare: () => Promise<unknown>) =>
  prefab(() => (
    <node name="Launcher" use={[Launcher, { prepare }]}>
      <sprite name="bg" src="start/scene" {...picture} />
      <label name="title" text="星野冒险" size={112} color="#FFE27A" outline={{ color: brown, width: 16 }} />
      <node name="Loading_item">
        <sprite name="LoadBar" src="ui/bar_back" w={560} h={40}>
          <sprite name="Fill" src="ui/bar_gold" x={-273} ax={0} h={26} w={24} active={false} />
          <label name="LoadText" text="0%" size={26} outline={{ color: brown, width: 5 }} />
        </sprite>
      </node>
      <node name="UI_ConfirmDialog">
        <shape name="shade" color="#12262eb0" w={6000} h={6000} />
        <node name="root">
          <sprite src="ui/panel" w={600} h={360} />
          <label name="rtxt" y={50} w={500} h={140} size={36} color="#8D562C" />
          <node name="root_btns" y={-96}>
            <DialogButton name="btn_cancel" x={-132} src="ui/button_grey" />
            <DialogButton name="btn_confirm" x={132} src="ui/button_gold" />
          </node>
        </node>
      </node>
    </node>
  ));
