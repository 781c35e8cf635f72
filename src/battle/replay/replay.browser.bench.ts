import { enterSampleRole } from '../../adventure/main/sampleRole';
import { Config } from '../../data/store/Config';
import { assets, createHost, game, setHost, webSource } from '../../engine';
import { openBrowserDisplay } from '../../engine/display/browser';
import { loadGameFont } from '../../engine/text/canvasText';
import '../../game/dataObjects';
import { fitToScreen } from '../../game/fitToScreen';
import '../../game/layouts';
import { RoleData } from '../../hero/RoleData';
import { countNodes, watchTextures } from '../../ui/bench/counts';
import { fullScreenNode } from '../../ui/page/fullScreen';
import { UIFramework } from '../../ui/page/UIFramework';
import { BattleData } from '../BattleData';
import { BattleMode, EBattleMode } from '../BattleMode';
import { seededRandom } from '../sim';
import { prepareRandomDuel } from '../testing/duels';
import { BattlePlayer } from './BattlePlayer';

const TOP_SPEED = 4;
/** The battles repeat after this many, so that the later ones show no picture that the first did not. */
const KINDS = 3;
const BATTLES = 100;
const TIMED_FRAMES = 300;

async function openField(): Promise<void> {
  setHost(await createHost({ standIns: true }));
  assets.source = webSource('/bundles/');
  game.defineScene('Bench', { build: canvas => canvas.addChild(fullScreenNode('UIRoot')).add(UIFramework) });
  await game.loadScene('Bench');
  await openBrowserDisplay(document.body);
  fitToScreen();
  await Promise.all([loadGameFont('main_font', 'others', '/font/'), assets.load(['ui', 'config'])]);
  Config.Instance.load(table => assets.bundle('config')?.json(table));
  enterSampleRole(true);
  RoleData.Instance.getPrivilegeVal = () => TOP_SPEED;
  BattleData.Instance.battleSpeed = TOP_SPEED;
}

/** Script time of a frame at the highest speed, drawing included, and what a hundred battles leave behind. */
export default async function bench() {
  const textures = watchTextures();
  await openField();
  // From here on the frames are made by hand.
  const { display } = game;
  game.display = null;
  const step = game.step.bind(game);
  game.step = () => {};
  const channel = new MessageChannel();
  /** Ends when all promises that the frame has settled have run. */
  const nextTask = () =>
    new Promise(resolve => {
      channel.port1.onmessage = resolve;
      channel.port2.postMessage(0);
    });

  const times: number[] = [];
  /** @param drawn one frame in this many is drawn: without a GPU each picture takes long */
  const battle = async (number: number, drawn: number) => {
    Math.random = seededRandom(1 + (number % KINDS));
    prepareRandomDuel();
    await BattleMode.Enter(EBattleMode.ARENA);
    BattlePlayer.onEndCB = undefined;
    for (let frame = 1; BattlePlayer.instance.isPlaying; frame++) {
      const timed = drawn === 1 && times.length < TIMED_FRAMES;
      const shown = timed || (drawn > 1 && frame % drawn === 0);
      if (shown) await new Promise(resolve => requestAnimationFrame(resolve));
      const begun = performance.now();
      step(timed ? 1 / 60 : 0.1);
      for (let turn = 0; turn < 20; turn++) await null;
      if (shown) display?.render(game.root);
      if (timed) times.push(performance.now() - begun);
      await nextTask();
    }
    BattleMode.leave();
  };
  const leftBehind = async () => {
    // Long enough for the pages to be destroyed.
    for (let second = 0; second < 10; second++) {
      step(1);
      await nextTask();
    }
    return { nodes: countNodes(game.root), textures: textures.count };
  };

  for (let number = 1; number <= KINDS; number++) await battle(number, 8);
  const before = await leftBehind();
  for (let number = KINDS + 1; number <= BATTLES; number++) await battle(number, number === KINDS + 1 ? 1 : 50);
  const after = await leftBehind();
  const unit = `after ${BATTLES} battles, against ${KINDS}`;
  return [
    { name: 'replay_frame_ms', value: times.reduce((sum, time) => sum + time, 0) / times.length, unit: 'ms, mean' },
    { name: 'replay_frame_median_ms', value: times.sort((a, b) => a - b)[times.length >> 1]!, unit: 'ms' },
    { name: 'replay_left_nodes', value: after.nodes - before.nodes, unit },
    { name: 'replay_left_textures', value: after.textures - before.textures, unit },
  ];
}
