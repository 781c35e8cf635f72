import '../environment';
// The page may forbid functions made from texts.
import 'pixi.js/unsafe-eval';
import { arrangeNow } from '../arrange';
import { game } from '../game';
import { useCanvasText } from '../text/canvasText';
import { textInput } from '../widgets/textInput';
import { openDomInput } from './domInput';
import { drive } from './drive';
import { GlDisplay } from './GlDisplay';

/** Milliseconds after which the keyboard has gone when its field has, and the page has stopped growing. */
const KEYBOARD_LEAVES = 1000;

/**
 * Shows the game in an element of the page, sends touches to it and drives its frames from now on.
 * The element's size is the screen's size. It shows nothing until there is a scene, so it may open while that loads.
 */
export async function openBrowserDisplay(parent: HTMLElement = document.body, background?: number): Promise<GlDisplay> {
  // The page may have one ready.
  const canvas = parent.querySelector('canvas') ?? document.createElement('canvas');
  canvas.style.cssText =
    'display:block;width:100%;height:100%;touch-action:none;-webkit-user-select:none;user-select:none;outline:none;' +
    'visibility:hidden';
  let keyboard = false;
  let measured = false;
  const measure = () => {
    // While the page asks to turn the phone upright, the game stays as it is behind that.
    if (measured && parent.querySelector<HTMLElement>('.turn')?.offsetHeight) return;
    measured = true;
    const [width, height] = [parent.clientWidth || innerWidth, parent.clientHeight || innerHeight];
    const { screenSize } = game;
    // Some browsers make the page shorter for the keyboard. The picture keeps its size behind that.
    const isShortened = keyboard && width === screenSize.width && height < screenSize.height;
    canvas.style.height = isShortened ? `${screenSize.height}px` : '100%';
    if (!isShortened) game.resize({ width, height });
  };
  useCanvasText();
  measure();
  const display = new GlDisplay();
  await display.open(canvas, background);
  const refit = () => display.resize(devicePixelRatio || 1);
  refit();
  parent.prepend(canvas);
  game.events.on('resize', refit);
  let stopWaiting = () => {};
  const awaitKeyboard = () => {
    stopWaiting();
    stopWaiting = game.after(KEYBOARD_LEAVES, lookForField);
  };
  new ResizeObserver(() => {
    measure();
    // On a slow phone it leaves in steps.
    if (keyboard) awaitKeyboard();
    if (!display.showing) return;
    // The canvas has lost its picture with its size, and the page shows it before the next frame comes.
    game.startNow();
    arrangeNow();
    display.render(game.root);
  }).observe(parent);
  let density = devicePixelRatio;
  /** A window that is moved to a sharper monitor keeps its size, and not every browser tells. */
  const followDensity = () => {
    if (density !== devicePixelRatio) refit();
    density = devicePixelRatio;
    game.after(1000, followDensity);
  };
  followDensity();
  const lookForField = () => {
    keyboard = Boolean(document.activeElement?.matches('input, textarea'));
    measure();
  };
  document.addEventListener('focusin', lookForField);
  document.addEventListener('focusout', awaitKeyboard);
  listen(canvas);
  textInput.open = request => openDomInput(canvas, request);
  drive(display);
  return display;
}

/** World coordinates of a point on the page, for a picture that lies in the box. */
function locate(box: DOMRect, event: MouseEvent): [x: number, y: number] {
  const scale = game.visibleSize.width / box.width;
  return [(event.clientX - box.left) * scale, (box.bottom - event.clientY) * scale];
}

function listen(canvas: HTMLCanvasElement): void {
  /** Where the picture lay when each finger came: it goes down with the keyboard, which leaves at the same moment. */
  const down = new Map<number, DOMRect>();
  canvas.addEventListener('pointerdown', event => {
    if (event.button !== 0) return;
    const box = canvas.getBoundingClientRect();
    down.set(event.pointerId, box);
    // A finger that slides off the picture still belongs to the game.
    canvas.setPointerCapture(event.pointerId);
    game.touch.start(event.pointerId, ...locate(box, event));
    // Phones leave the focus, and the keyboard, where they are. What was touched still finds the player writing.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  });
  canvas.addEventListener('pointermove', event => {
    const box = down.get(event.pointerId);
    if (box) game.touch.move(event.pointerId, ...locate(box, event));
  });
  canvas.addEventListener('pointerup', event => {
    const box = down.get(event.pointerId);
    down.delete(event.pointerId);
    if (box) game.touch.end(event.pointerId, ...locate(box, event));
  });
  canvas.addEventListener('pointercancel', event => {
    if (down.delete(event.pointerId)) game.touch.cancel(event.pointerId);
  });
  // After a tap browsers also press the mouse, where the finger was. The picture may have moved from there with the
  // keyboard, and the field that was tapped would lose the focus again.
  canvas.addEventListener('mousedown', event => event.preventDefault());
  canvas.addEventListener('contextmenu', event => event.preventDefault());
  canvas.addEventListener(
    'wheel',
    event => {
      event.preventDefault();
      const box = canvas.getBoundingClientRect();
      const [x, y] = locate(box, event);
      const unit = ((event.deltaMode === 1 ? 40 : 1) * game.visibleSize.width) / box.width;
      game.events.emit('wheel', { x, y, dx: event.deltaX * unit, dy: event.deltaY * unit });
    },
    { passive: false },
  );
}
