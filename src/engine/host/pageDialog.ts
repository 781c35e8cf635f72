/** A plain dialog over the page. Resolves with the index of the button that was pressed. */
export function pageDialog(title: string, text: string, buttons: readonly string[]): Promise<number> {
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
    buttons.forEach((label, index) => {
      const button = document.createElement('button');
      button.textContent = label;
      button.style.cssText = 'margin:0 8px 8px 0;padding:8px 14px;font:inherit';
      button.onclick = () => {
        dialog.remove();
        resolve(index);
      };
      dialog.append(button);
    });
    // The escape key would close the dialog without an answer.
    dialog.oncancel = event => event.preventDefault();
    document.body.append(dialog);
    dialog.showModal();
  });
}
