import { game } from '../game';
import type { TextInput, TextInputRequest } from '../widgets/textInput';

/** An input element of the page over the canvas, exactly where the edit box shows its text. */
export function openDomInput(canvas: HTMLCanvasElement, request: TextInputRequest): TextInput {
  const many = request.lines === 'many';
  const field = document.createElement(many ? 'textarea' : 'input');
  if (field instanceof HTMLInputElement) {
    field.type = request.kind === 'password' ? 'password' : 'text';
    field.enterKeyHint = 'done';
  }
  field.inputMode = request.kind === 'number' ? 'numeric' : 'text';
  field.autocomplete = 'off';
  field.spellcheck = false;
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
    const { key, isComposing } = event as KeyboardEvent;
    if (key === 'Escape') field.blur();
    // The enter key that ends the composing of a letter is none of ours.
    if (key !== 'Enter' || isComposing || many) return;
    event.preventDefault();
    request.returned();
  });
  field.addEventListener('blur', () => {
    if (!closed) request.ended();
  });

  const place = () => {
    const box = canvas.getBoundingClientRect();
    const scale = box.width / game.visibleSize.width;
    const { x, y, width, height } = request.rect();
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
  document.body.append(field);
  field.focus({ preventScroll: true });
  return {
    place,
    setText(text) {
      if (field.value !== text && !composing) field.value = text;
    },
    close() {
      closed = true;
      field.remove();
    },
  };
}
