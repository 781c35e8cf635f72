/**
 * The base of data objects that live from program load on. They are made before any table is loaded,
 * so `init` may only register for server messages and set plain fields.
 */
export abstract class SingleBase {
  /** The only instance of each class, bound by `SingleFactory`. */
  static _instance: SingleBase | undefined;

  init(): void {}

  /** Drops the state of the player who signed out. */
  clear(): void {}
}

type SingleClass<T extends SingleBase> = (new () => T) & { _instance: SingleBase | undefined };

/** Makes each data object once. */
export class SingleFactory {
  private static readonly _instanceList = new Map<SingleClass<SingleBase>, SingleBase>();

  /** The instance of the class. The first call makes it and initialises it at once. */
  static getInstance<T extends SingleBase>(cls: new () => T): T {
    const single = cls as SingleClass<T>;
    const existing = SingleFactory.bound(single);
    if (existing) return existing;
    const instance = new cls();
    single._instance = instance;
    instance.init();
    SingleFactory._instanceList.set(single, instance);
    return instance;
  }

  static clear(cls: new () => SingleBase): void {
    SingleFactory.bound(cls as SingleClass<SingleBase>)?.clear();
  }

  /** Clears every object in the order in which they were made, and forgets the list. The objects stay in use. */
  static clearAll(): void {
    for (const [cls, instance] of [...SingleFactory._instanceList]) {
      instance.clear();
      SingleFactory._instanceList.delete(cls);
    }
  }

  /** A class that extends another data object has an instance of its own. */
  private static bound<T extends SingleBase>(cls: SingleClass<T>): T | undefined {
    return Object.hasOwn(cls, '_instance') ? (cls._instance as T | undefined) : undefined;
  }
}
