import { game } from '../game';
import { useCanvasText } from '../text/canvasText';
import { textInput } from '../widgets/textInput';
import { openDomInput } from './domInput';
import { drive } from './drive';
import { GlDisplay } from './GlDisplay';

/** Milliseconds after which the keyboard has gone when its field has. */
const KEYBOARD_LEAVES = 1000;

const isTyping = () => Boolean(document.activeElement?.matches('input, textarea'));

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
  const measure = () => {
    const [width, height] = [parent.clientWidth || innerWidth, parent.clientHeight || innerHeight];
    const { screenSize } = game;
    // Some browsers make the page shorter for the keyboard. The picture keeps its size behind that.
    const isShortened = isTyping() && width === screenSize.width && height < screenSize.height;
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
  new ResizeObserver(measure).observe(parent);
  document.addEventListener('focusout', () => game.after(KEYBOARD_LEAVES, measure));
  listen(canvas);
  textInput.open = request => openDomInput(canvas, request);
  drive(display);
  return display;
}

/** World coordinates of a point on the page. */
function locate(canvas: HTMLCanvasElement, event: MouseEvent): [x: number, y: number] {
  const box = canvas.getBoundingClientRect();
  const scale = game.visibleSize.width / box.width;
  return [(event.clientX - box.left) * scale, (box.bottom - event.clientY) * scale];
}

function listen(canvas: HTMLCanvasElement): void {
  const down = new Set<number>();
  canvas.addEventListener('pointerdown', event => {
    if (event.button !== 0) return;
    down.add(event.pointerId);
    // Phones leave the focus, and the keyboard, where they are.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    // A finger that slides off the picture still belongs to the game.
    canvas.setPointerCapture(event.pointerId);
    game.touch.start(event.pointerId, ...locate(canvas, event));
  });
  canvas.addEventListener('pointermove', event => {
    if (down.has(event.pointerId)) game.touch.move(event.pointerId, ...locate(canvas, event));
  });
  canvas.addEventListener('pointerup', event => {
    if (down.delete(event.pointerId)) game.touch.end(event.pointerId, ...locate(canvas, event));
  });
  canvas.addEventListener('pointercancel', event => {
    if (down.delete(event.pointerId)) game.touch.cancel(event.pointerId);
  });
  canvas.addEventListener('contextmenu', event => event.preventDefault());
  canvas.addEventListener(
    'wheel',
    event => {
      event.preventDefault();
      const [x, y] = locate(canvas, event);
      const unit = event.deltaMode === 1 ? 40 : 1;
      game.events.emit('wheel', { x, y, dx: event.deltaX * unit, dy: event.deltaY * unit });
    },
    { passive: false },
  );
}
