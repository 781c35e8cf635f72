/** In the colours of the game's windows and buttons. */
const looks = {
  // The first line is what browsers do with open dialogs, for iPhones of 2021, which do not know any.
  dialog:
    'position:fixed;inset:0;margin:auto;height:fit-content;z-index:30;' +
    'font:clamp(17px,2vh,28px)/1.5 latin,main_font,system-ui;width:min(19em,84vw);box-sizing:border-box;padding:1.1em;' +
    'border:.2em solid #6b3a17;border-radius:1.2em;background:#fff0c3;color:#8d562c;text-align:center;' +
    'box-shadow:inset 0 0 0 .15em #fffbe9,0 .4em 1.6em #0008;white-space:pre-wrap;overflow-wrap:anywhere;user-select:none',
  heading: 'display:block;font-size:1.2em;color:#6b3a17',
  body: 'margin:.7em 0 1em',
  button:
    'margin:.2em .4em;padding:.35em 1.2em;border:.15em solid #6b3a17;border-radius:.8em;font:inherit;color:#fff;' +
    'text-shadow:0 0 2px #5a2e12,0 0 2px #5a2e12,0 0 3px #5a2e12,0 1px 2px #5a2e12;box-shadow:inset 0 -.25em #0002',
};

/** Milliseconds between two dialogs: a finger that taps twice answers only the first. */
const PAUSE = 500;

/** Ends when the next dialog may open. */
let last: Promise<unknown> = Promise.resolve();

/**
 * A dialog over the page. Resolves with the index of the button that was pressed, or with -1 when `until` was over
 * before. It waits for the one before: nobody could answer a question, or pay, beneath another dialog.
 */
export function pageDialog(
  title: string,
  text: string,
  buttons: readonly string[],
  until?: Promise<unknown>,
): Promise<number> {
  const answer = last.then(() => show(title, text, buttons, until));
  last = answer.then(() => new Promise(resolve => setTimeout(resolve, PAUSE)));
  return answer;
}

function show(title: string, text: string, buttons: readonly string[], until?: Promise<unknown>): Promise<number> {
  return new Promise(resolve => {
    const dialog = document.createElement('dialog');
    dialog.style.cssText = looks.dialog;
    const heading = document.createElement('strong');
    heading.style.cssText = looks.heading;
    heading.textContent = title;
    const body = document.createElement('p');
    body.style.cssText = looks.body;
    // As in the game's own texts.
    body.textContent = text.replaceAll('￥', '¥');
    dialog.append(heading, body);
    const close = (answer: number) => {
      dialog.remove();
      resolve(answer);
    };
    void until?.then(() => close(-1));
    // After a tap browsers also click, where the finger was: on the dialog that this very tap has opened.
    let touched = false;
    dialog.onpointerdown = () => (touched = true);
    buttons.forEach((label, index) => {
      const button = document.createElement('button');
      button.textContent = label;
      // The usual answer stands out.
      button.style.cssText = `${looks.button};background:${index === buttons.length - 1 ? '#ffb53c' : '#4fa3e8'}`;
      // Keys click without a pointer, and count no clicks.
      button.onclick = ({ detail }) => (touched || !detail) && close(index);
      dialog.append(button);
    });
    // The escape key would close the dialog without an answer.
    dialog.oncancel = event => event.preventDefault();
    document.body.append(dialog);
    dialog.showModal?.();
  });
}
