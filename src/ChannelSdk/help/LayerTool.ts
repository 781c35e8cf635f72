import { Component, register } from '../../engine';

/** Draws its node and all below it on the layer of the node's parent, wherever the tree was put. */
export class LayerTool extends Component {
  static {
    register(LayerTool, 'LayerTool');
  }

  override onLoad(): void {
    const layer = this.node.parent?.layer;
    if (layer) this.node.walk(node => (node.layer = layer));
  }
}
