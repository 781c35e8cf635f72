import { assets, build, game, Node, Sprite } from '../engine';
import { logger } from './Logger';

/** The viewer lies above everything else in the scene, the button that opened it included. */
const top = 999;

/** Looks behind the scenes, for the debug window. */
export class DebugUtils {
  private static _debugNode: Node | undefined;

  /** Shows the images that pictures share, one below the other, or hides them again. */
  static showDynamicAtlasDebug(show: boolean): void {
    const sheets = assets.sheets();
    logger.log(`DebugUtils-> ${sheets.length} images`);
    if (!show) {
      DebugUtils._debugNode?.destroy();
      DebugUtils._debugNode = undefined;
      return;
    }
    if (!DebugUtils._debugNode?.valid) DebugUtils._debugNode = createViewer();
    const content = DebugUtils._debugNode.child('content')!;
    content.clear();
    for (const picture of sheets) {
      const node = new Node(picture.path || 'atlas');
      node.add(Sprite, { fit: 'natural' }).picture = picture;
      content.addChild(node);
    }
  }
}

function createViewer(): Node {
  const { width, height } = game.visibleSize;
  const viewer = build(
    <scroll name="dynamic_atlas_debug_node" w={width} h={height}>
      <column name="content" gap={8} />
      <button
        name="btn_close"
        w={90}
        h={90}
        margins={{ right: 20, top: 100 }}
        click={() => DebugUtils.showDynamicAtlasDebug(false)}
      >
        <shape color="#12343B" radius={45} margins={{ left: 0, right: 0, top: 0, bottom: 0 }} />
        <label text="×" size={60} />
      </button>
    </scroll>,
  );
  game.canvas.addChild(viewer, top);
  return viewer;
}
