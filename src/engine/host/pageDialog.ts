/**
 * A plain dialog over the page. Resolves with the index of the button that was pressed, or with -1 when `until` was over
 * before.
 */
export function pageDialog(
  title: string,
  text: string,
  buttons: readonly string[],
  until?: Promise<unknown>,
): Promise<number> {
  return new Promise(resolve => {
    const dialog = document.createElement('dialog');
    dialog.style.cssText =
      'max-width:min(320px,80vw);border:0;border-radius:12px;padding:20px;font:15px/1.5 system-ui;color:#333;' +
      'box-shadow:0 8px 40px #0008;white-space:pre-wrap;overflow-wrap:anywhere';
    const heading = document.createElement('strong');
    heading.textContent = title;
    const body = document.createElement('p');
    body.textContent = text;
    dialog.append(heading, body);
    const close = (answer: number) => {
      dialog.remove();
      resolve(answer);
    };
    void until?.then(() => close(-1));
    buttons.forEach((label, index) => {
      const button = document.createElement('button');
      button.textContent = label;
      button.style.cssText = 'margin:0 8px 8px 0;padding:8px 14px;font:inherit';
      button.onclick = () => close(index);
      dialog.append(button);
    });
    // The escape key would close the dialog without an answer.
    dialog.oncancel = event => event.preventDefault();
    document.body.append(dialog);
    dialog.showModal();
  });
}
