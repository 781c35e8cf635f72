import { beforeEach, describe, expect, it } from 'vitest';
import { Component, Emitter, game, headlessHost, Node, prefab, register, setErrorSink, setHost } from './index';

const log: string[] = [];

class Teller extends Component {
  static {
    register(this, 'Teller');
  }
  label = '';
  hideOnLoad = false;
  override onLoad() {
    log.push(`load ${this.label}`);
    if (this.hideOnLoad) this.node.active = false;
  }
  override onEnable() {
    log.push(`enable ${this.label}`);
  }
  override start() {
    log.push(`start ${this.label}`);
  }
  override update() {
    log.push(`update ${this.label}`);
  }
  override onDisable() {
    log.push(`disable ${this.label}`);
  }
  override onDestroy() {
    log.push(`destroy ${this.label}`);
  }
}

function told(): string[] {
  return log.splice(0);
}

function box(name: string, x: number, y: number, w: number, h: number, parent: Node): Node {
  const node = new Node(name);
  node.setSize(w, h);
  node.setPosition(x, y);
  parent.addChild(node);
  return node;
}

beforeEach(() => {
  game.root.clear();
  told();
});

describe('life of components', () => {
  it('loads at once when attached to an active parent, starts before the first update', () => {
    const node = new Node();
    node.add(Teller, { label: 'a' });
    expect(told()).toEqual([]);
    game.root.addChild(node);
    expect(told()).toEqual(['load a', 'enable a']);
    game.step(0.1);
    expect(told()).toEqual(['start a', 'update a']);
    node.active = false;
    game.step(0.1);
    node.active = true;
    game.step(0.1);
    node.destroy();
    game.step(0.1);
    expect(told()).toEqual(['disable a', 'enable a', 'update a', 'disable a', 'destroy a']);
    expect(node.valid).toBe(false);
    node.x = 5;
    node.active = true;
    expect([node.x, node.scaleX, node.worldPosition]).toEqual([0, 1, { x: 0, y: 0 }]);
  });

  it('lets a component hide its node while it loads; enabling waits', () => {
    const node = new Node();
    node.add(Teller, { label: 'w', hideOnLoad: true });
    const child = new Node();
    child.add(Teller, { label: 'c' });
    node.addChild(child);
    game.root.addChild(node);
    game.step(0.1);
    expect(told()).toEqual(['load w']);
    node.active = true;
    expect(told()).toEqual(['load c', 'enable w', 'enable c']);
  });

  it('runs on when something in a node switches it on again while it stops', () => {
    const node = new Node();
    node.add(Teller, { label: 'n' });
    const stubborn = new Node();
    stubborn.add(Teller, { label: 's' }).onDisable = () => {
      node.active = true;
    };
    node.addChild(stubborn);
    game.root.addChild(node);
    game.step(0.1);
    node.active = false;
    told();
    game.step(0.1);
    expect(told()).toEqual(['update n', 'update s']);
  });

  it('gives each component one update a frame, even one that went off and on in it or just started', () => {
    const node = new Node();
    const teller = node.add(Teller, { label: 'a' });
    game.root.addChild(node);
    game.step(0.1);
    told();
    teller.scheduleOnce(() => {
      teller.enabled = false;
      teller.enabled = true;
      node.add(Teller, { label: 'b' }).start = () => {
        game.startNow();
        node.add(Teller, { label: 'c' });
      };
    });
    game.step(0.1);
    expect(told().filter(line => line.startsWith('update'))).toEqual(['update a', 'update b', 'update c']);
  });

  it('goes on after a component that fails, with one line for the error', () => {
    const errors: string[] = [];
    setErrorSink(message => errors.push(message));
    class Broken extends Component {
      override update() {
        throw new Error('no');
      }
    }
    const node = new Node('n');
    node.add(Broken);
    node.add(Teller, { label: 'ok' });
    game.root.addChild(node);
    game.step(0.1);
    game.step(0.1);
    expect(told().filter(line => line === 'update ok')).toHaveLength(2);
    expect(errors).toEqual(['Broken.update']);
  });

  it('calls timers in the next frame, in intervals and never after the end', () => {
    const node = new Node();
    const owner = node.add(Teller);
    game.root.addChild(node);
    const calls: string[] = [];
    owner.scheduleOnce(() => calls.push('next'));
    owner.schedule(() => calls.push('tick'), 1, 2);
    game.step(0.5);
    expect(calls).toEqual(['next']);
    for (let i = 0; i < 6; i++) game.step(0.5);
    expect(calls).toEqual(['next', 'tick', 'tick']);
    // What is left of a frame counts for the next time.
    let ticks = 0;
    owner.schedule(() => ticks++, 0.25);
    for (let i = 0; i < 101; i++) game.step(0.1);
    expect(ticks).toBe(40);
    owner.schedule(() => calls.push('never'), 0.1);
    node.destroy();
    game.step(1);
    expect(calls).toHaveLength(3);
  });

  it('finds components by class, by a class they derive from and by registered name', () => {
    class Special extends Teller {}
    const node = new Node();
    const special = node.add(Special);
    expect(node.get(Teller)).toBe(special);
    expect(node.get('Teller')).toBe(special);
    expect(node.get('Unknown')).toBeNull();
  });
});

describe('nodes', () => {
  it('converts between spaces with scale, mirroring and turns', () => {
    const parent = box('p', 100, 50, 10, 10, game.root);
    const child = box('c', 10, 0, 10, 10, parent);
    parent.angle = 90;
    parent.setScale(-2, 2);
    const world = child.toWorld(1, 0);
    expect([Math.round(world.x), Math.round(world.y)]).toEqual([100, 28]);
    const back = child.toLocal(world.x, world.y);
    expect([back.x, back.y].map(v => Math.round(v * 1e6) / 1e6)).toEqual([1, 0]);
  });

  it('draws by z and sibling index, and reorders without losing nodes', () => {
    const parent = box('p', 0, 0, 0, 0, game.root);
    const [a, b, c] = ['a', 'b', 'c'].map(name => box(name, 0, 0, 0, 0, parent)) as [Node, Node, Node];
    const drawn = () => parent.view.children.map(v => parent.children.find(n => n.view === v)!.name).join('');
    a.z = 1.5;
    expect(drawn()).toBe('bca');
    c.siblingIndex = 0;
    expect(drawn()).toBe('cba');
    expect(parent.children.map(n => n.name).join('')).toBe('cab');
    b.removeFromParent();
    expect(drawn()).toBe('ca');
  });

  it('leaves out a layer, with the nodes that join it later', () => {
    const [early, late] = ['early', 'late'].map(name => {
      const node = new Node(name);
      node.layer = 'actors';
      return node;
    }) as [Node, Node];
    const drawn = () => [early, late].map(node => node.view.renderable);
    game.root.addChild(early);
    game.showLayer('actors', false);
    game.root.addChild(late);
    expect(drawn()).toEqual([false, false]);
    late.removeFromParent();
    game.showLayer('actors', true);
    game.root.addChild(late);
    expect(drawn()).toEqual([true, true]);
  });
});

describe('touches', () => {
  it('reaches the topmost listener, ancestors first in the capture phase, and others only when passed on', () => {
    const heard: string[] = [];
    const back = box('back', 100, 100, 100, 100, game.root);
    const front = box('front', 100, 100, 50, 50, game.root);
    const button = box('button', 0, 0, 20, 20, front);
    back.on('touch-start', () => heard.push('back'));
    front.capture('touch-start', touch => heard.push(`capture ${touch.target.name}`));
    let block = false;
    front.on('touch-start', touch => {
      heard.push('front');
      if (block) touch.stop();
    });
    let pass = false;
    button.on('touch-start', touch => {
      heard.push('button');
      if (pass) touch.pass();
      else touch.stop();
    });
    game.touch.start(1, 100, 100);
    game.touch.end(1, 100, 100);
    expect(heard.splice(0)).toEqual(['capture button', 'button']);
    pass = true;
    game.touch.start(1, 100, 100);
    expect(heard.splice(0)).toEqual(['capture button', 'button', 'front', 'back']);
    game.touch.end(1, 100, 100);
    // A panel keeps what a text on it has passed on.
    block = true;
    game.touch.start(1, 100, 100);
    expect(heard.splice(0)).toEqual(['capture button', 'button', 'front']);
    game.touch.end(1, 100, 100);
    game.touch.start(1, 140, 140);
    expect(heard.splice(0)).toEqual(['back']);
  });
});

it('events reach those that were there when they were raised, and `once` means once', () => {
  const events = new Emitter<{ e: [] }>();
  const heard: string[] = [];
  const owner = {};
  events.on('e', () => {
    heard.push('first');
    events.off('e', undefined, owner);
    events.on('e', () => heard.push('late'));
  });
  events.on('e', () => heard.push('removed'), owner);
  events.once('e', () => heard.push('once'));
  events.emit('e');
  expect(heard.splice(0)).toEqual(['first', 'once']);
  events.emit('e');
  expect(heard).toEqual(['first', 'late']);
});

it('what became due during a sleep runs in the order of its times', () => {
  const heard: string[] = [];
  for (const seconds of [3, 1, 2]) game.after(seconds * 1000, () => heard.push(`${seconds}`));
  game.skip(10);
  game.step(0);
  expect(heard).toEqual(['1', '2', '3']);
});

describe('the player leaves and comes back', () => {
  it('takes the fingers away and tells from which scene the player comes back', () => {
    const host = headlessHost();
    setHost(host);
    const heard: unknown[] = [];
    game.events.on('hide', () => heard.push('hide'));
    game.events.on('show', ({ scene }) => heard.push(scene));
    const node = box('n', 100, 100, 50, 50, game.root);
    for (const type of ['touch-end', 'touch-cancel'] as const) node.on(type, () => heard.push(type));
    game.touch.start(1, 100, 100);
    host.hide();
    host.show({ scene: 1044 });
    expect(heard).toEqual(['touch-cancel', 'hide', 1044]);
  });
});

describe('layouts', () => {
  it('builds named trees and tells aware components their nodes, each its own', () => {
    class Window extends Component {
      names: string[] = [];
      onPrefab(named: readonly Node[]) {
        this.names = named.map(n => n.name);
      }
    }
    const layout = prefab(() => (
      <node name="UI_Test" use={Window} w={100}>
        <node name="root">{[false, <node name="title" x={5} />]}</node>
        <node name="cell" use={[Window, { enabled: true }]}>
          <node name="inner" />
        </node>
      </node>
    ));
    const [first, second] = [layout.create(), layout.create()];
    expect(first.get(Window)!.names).toEqual(['root', 'title', 'cell']);
    expect(first.child('cell')!.get(Window)!.names).toEqual(['inner']);
    expect(second.child('root/title')!.x).toBe(5);
    expect(second).not.toBe(first);
  });
});
