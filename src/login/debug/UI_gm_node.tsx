import { GMtools } from '../../core/Define';
import { build, Component, type Node, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { openWindow } from '../../ui/neighbours';
import { openUI } from '../../ui/page/opening';
import { UserData } from '../UserData';

/** The button of the debug window. It is only there in builds for tests. */
export class UI_gm_node extends Component {
  static {
    register(UI_gm_node, 'UI_gm_node');
  }

  override onLoad(): void {
    this.node.active = GMtools;
  }

  /** Nobody needs to see it on the login screen. */
  override update(): void {
    this.node.opacity = UserData.Instance.userBase.id ? 150 : 0;
  }

  onClickGm(): void {
    if (UserData.Instance.userBase.id && openWindow('UI_Main')) void openUI('UI_GM');
    else void showTips('请先登录');
  }
}

/** Floats at the left edge of the main scene. */
export function createGMBtn(): Node {
  return build(
    <button
      name="GMBtn"
      w={58}
      h={44}
      margins={{ left: 0, y: -40 }}
      use={UI_gm_node}
      click={{ component: 'UI_gm_node', handler: 'onClickGm' }}
    >
      <shape color="#12343BC0" radius={12} margins={{ left: -14, right: 0, top: 0, bottom: 0 }} />
      <label text="GM" size={22} />
    </button>,
  );
}
