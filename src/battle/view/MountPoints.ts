import { Node, type Skeleton } from '../../engine';

/** Nodes that follow the bones of a skeleton: "ride_point", "hurtpoint", "firepoint", "top_point" or any other. */
export class MountPoints {
  private readonly mounts = new Map<string, Node>();

  constructor(readonly sp: Skeleton) {}

  /** The node on a bone, made when first asked for. Without such a bone it stays at the figure's feet. */
  getMount(bone: string): Node {
    let node = this.mounts.get(bone);
    if (!node?.valid) {
      node = this.sp.follow(this.sp.bonePath(bone), new Node(bone));
      this.mounts.set(bone, node);
    }
    return node;
  }
}
