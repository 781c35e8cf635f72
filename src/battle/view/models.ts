import { logger } from '../../core/Logger';
import { Node, Skeleton } from '../../engine';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { MountPoints } from './MountPoints';
import { SpinePlayer } from './SpinePlayer';

/** One skeleton with the points that things are attached to. */
export class ModelBase {
  readonly mounts: MountPoints;

  constructor(readonly spine: Skeleton) {
    this.mounts = new MountPoints(spine);
  }

  /** A model of the skeleton at a path such as "Hero/aye", without a parent. Fails when it cannot be loaded. */
  static create(path: string, isMount: true): Promise<MountModel>;
  static create(path: string, isMount?: false): Promise<RoleModel>;
  static async create(path: string, isMount = false): Promise<ModelBase> {
    const node = await BundleMgr.loadPreSync('Enemy/spine');
    node.name = path.replace('/', '_');
    const spine = node.get(Skeleton)!;
    try {
      await BundleMgr.loadSpine(path, spine);
    } catch (error) {
      logger.error(`The model "${path}" cannot be loaded`, error);
      node.destroy();
      throw error;
    }
    return isMount ? new MountModel(spine) : new RoleModel(spine);
  }

  get node(): Node {
    return this.spine.node;
  }

  onDestroy(): void {}
}

/** A figure that can ride a mount, or sit on any other model. */
export class RoleModel extends ModelBase {
  mount: ModelBase | undefined;
  /** The point of the mount that carries the rider. */
  attachPoint: Node | undefined;
  /** The rider's own point that belongs on it. */
  rideMount: Node | undefined;
  isRiding = false;

  ride(mount: ModelBase, riderBone = 'ride_point', mountBone = 'ride_point'): void {
    const { node } = this;
    this.mount = mount;
    this.attachPoint = mount.mounts.getMount(mountBone);
    this.rideMount = this.mounts.getMount(riderBone);
    this.attachPoint.addChild(node);
    // From now on the mount decides which way both look.
    node.setScale(Math.abs(node.scaleX), Math.abs(node.scaleY));
    node.angle -= this.attachPoint.angle;
    this.isRiding = true;
    if (mount instanceof MountModel) mount.onRide(this);
  }

  /** Moves the rider so that its own point lies on the mount's. */
  alignMount(): void {
    if (!this.attachPoint || !this.rideMount) return;
    const saddle = this.attachPoint.worldPosition;
    const seat = this.rideMount.worldPosition;
    const { x, y } = this.node.worldPosition;
    this.node.setWorldPosition(x + saddle.x - seat.x, y + saddle.y - seat.y);
  }

  override onDestroy(): void {
    this.node.destroy();
  }
}

/** A mount. Some have a second layer, such as a near wing, that is drawn over the rider. */
export class MountModel extends ModelBase {
  readonly backSP: Skeleton;
  readonly frontSP: Skeleton | undefined;

  constructor(spine: Skeleton) {
    super(spine);
    this.backSP = spine;
    if (!spine.has('ride_idle_b') || !spine.has('ride_idle_f')) return;
    this.frontSP = new Node('frontMount').add(Skeleton);
    this.frontSP.data = spine.data;
  }

  get isSandwich(): boolean {
    return this.frontSP !== undefined;
  }

  /** The front layer comes after the point that carries the rider, and so is drawn over the rider. */
  onRide(_rider: RoleModel): void {
    if (this.frontSP) this.node.addChild(this.frontSP.node);
  }

  /** Plays "ride_NAME" on each layer. */
  playAnimation(name: string, loop = false, onComplete?: () => void, mix = false): void {
    if (!this.frontSP) {
      SpinePlayer.PlayAnimation(this.backSP, `ride_${name}`, loop, onComplete, mix);
      return;
    }
    SpinePlayer.PlayAnimation(this.backSP, `ride_${name}_b`, loop, onComplete, mix);
    SpinePlayer.PlayAnimation(this.frontSP, `ride_${name}_f`, loop, onComplete, mix);
  }
}
