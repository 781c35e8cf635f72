import { game } from '../game';
import type { InputKind, TextInput, TextInputRequest } from '../widgets/textInput';

/** What the keyboard's code is for a key that belongs to the input method. */
const COMPOSING = 229;

/** Points between a field and the keyboard below it: a form's next field can be seen there, and tapped. */
const ROOM = 56;

/** What browsers offer to keep, as they call it. */
const REMEMBERED: Partial<Record<InputKind, AutoFill>> = { account: 'username', password: 'current-password' };

/** Only one field exists at a time. Beside a password, this tells the browser whose it is. */
function unseenAccount(account: string): HTMLInputElement {
  const field = document.createElement('input');
  field.autocomplete = 'username';
  field.value = account;
  field.hidden = true;
  return field;
}

/** An input element of the page over the canvas, exactly where the edit box shows its text. */
export function openDomInput(canvas: HTMLCanvasElement, request: TextInputRequest): TextInput {
  const many = request.lines === 'many';
  const field = document.createElement(many ? 'textarea' : 'input');
  if (field instanceof HTMLInputElement) {
    field.type = request.kind === 'password' ? 'password' : 'text';
    field.enterKeyHint = 'done';
  }
  field.inputMode = request.kind === 'number' ? 'numeric' : 'text';
  field.autocomplete = REMEMBERED[request.kind] ?? 'off';
  field.spellcheck = false;
  // Phones would begin with a capital letter, which makes another account of the player's name.
  field.autocapitalize = 'none';
  field.setAttribute('autocorrect', 'off');
  field.value = request.text;
  Object.assign(field.style, {
    position: 'fixed',
    boxSizing: 'border-box',
    margin: '0',
    padding: '0',
    border: '0',
    outline: '0',
    resize: 'none',
    background: 'transparent',
    color: `#${request.color.toString(16).padStart(6, '0')}`,
    fontFamily: request.fontFamily,
    textAlign: request.align,
    zIndex: '10',
  });

  let composing = false;
  let closed = false;
  const tell = () => {
    if (!composing && !closed) request.changed(field.value);
  };
  field.addEventListener('compositionstart', () => {
    composing = true;
  });
  field.addEventListener('compositionend', () => {
    composing = false;
    tell();
  });
  field.addEventListener('input', tell);
  field.addEventListener('keydown', event => {
    const { key, isComposing, keyCode, shiftKey } = event as KeyboardEvent;
    // A key that chooses, keeps or drops the characters of an input method is none of ours. Safari tells the end of
    // composing before the enter key, and only this code still tells what that was for.
    if (isComposing || keyCode === COMPOSING) return;
    if (key === 'Escape') field.blur();
    if (key === 'Tab') {
      event.preventDefault();
      request.tabbed(shiftKey);
    }
    if (key !== 'Enter' || many) return;
    event.preventDefault();
    request.returned();
  });
  /** What the field holds counts, whether or not the browser has said that composing is over. */
  const tellLast = () => {
    composing = false;
    tell();
  };
  field.addEventListener('blur', () => {
    tellLast();
    if (!closed) request.ended();
  });

  /**
   * A keyboard has taken the lower part of the page, or lies over it: the picture moves up until the field is seen.
   * `bottom` is where the field would end without that.
   */
  let lift = 0;
  const liftPicture = (bottom: number) => {
    const { offsetTop, height } = visualViewport ?? { offsetTop: 0, height: innerHeight };
    const seen = offsetTop + height;
    const wanted = Math.max(0, Math.min(bottom + ROOM, canvas.clientHeight) - seen);
    if (wanted === lift) return;
    lift = wanted;
    canvas.style.transform = lift ? `translateY(${-lift}px)` : '';
  };

  const place = () => {
    const { x, y, width, height } = request.rect();
    const scale = canvas.clientWidth / game.visibleSize.width;
    liftPicture(canvas.getBoundingClientRect().bottom + lift - y * scale);
    const box = canvas.getBoundingClientRect();
    Object.assign(field.style, {
      left: `${box.left + x * scale}px`,
      top: `${box.bottom - (y + height) * scale}px`,
      width: `${width * scale}px`,
      height: `${height * scale}px`,
      fontSize: `${request.fontSize * scale}px`,
      lineHeight: many ? '1.3' : `${height * scale}px`,
    });
  };
  place();
  const owner = request.account === undefined ? null : unseenAccount(request.account);
  if (owner) document.body.append(owner);
  document.body.append(field);
  field.focus({ preventScroll: true });
  return {
    place,
    setText(text) {
      if (field.value === text || composing) return;
      // Browsers would put the caret at the end, wherever the player writes.
      const { value, selectionStart } = field;
      field.value = text;
      if (selectionStart !== value.length) field.setSelectionRange(selectionStart, selectionStart);
    },
    close() {
      tellLast();
      closed = true;
      liftPicture(0);
      // Not every browser tells that a field which is gone has lost the focus.
      field.blur();
      field.remove();
      owner?.remove();
    },
  };
}
