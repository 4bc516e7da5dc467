interface Question {
  title: string;
  note: string;
  yes: string;
  no: string;
}

const SHEET = `width: 100%; max-width: none; margin: auto auto 0; padding: 28px 20px 24px; border: 0; box-sizing: border-box;
  border-radius: 24px 24px 0 0; background: #fff; color: #222; text-align: center;
  font-family: -apple-system, BlinkMacSystemFont, 'Segoe UI', Roboto, Helvetica, Arial, sans-serif; box-shadow: 0 0 0 100vmax rgba(0, 0, 0, 0.4);`;
const BUTTON = `display: block; width: 100%; height: 48px; margin-top: 10px; border: 0; border-radius: 24px; font: inherit;
  font-weight: 600; cursor: pointer;`;
const YES = `${BUTTON} margin-top: 24px; background: linear-gradient(105deg, #8659df, #aa40db); color: #fff;`;
const NO = `${BUTTON} background: none; color: #6e6e86;`;

function element(tag: string, style: string, text = ''): HTMLElement {
  const made = document.createElement(tag);
  made.style.cssText = style;
  made.textContent = text;
  return made;
}

/** Asks in a sheet above the whole app, like the services of a phone. Resolves with whether the user agrees. */
export function askInSheet({ title, note, yes, no }: Question): Promise<boolean> {
  const sheet = element('dialog', SHEET) as HTMLDialogElement;
  // In a wide window the app is narrower than that.
  sheet.style.width = `${document.body.offsetWidth}px`;
  sheet.ariaLabel = title;
  const [agree, refuse] = [element('button', YES, yes), element('button', NO, no)];
  const heading = element('div', 'font-size: 20px; font-weight: 700;', title);
  sheet.append(heading, element('div', 'margin-top: 8px; font-size: 14px; color: #6e6e86;', note), agree, refuse);
  document.body.append(sheet);
  sheet.showModal();
  return new Promise((answer) => {
    sheet.addEventListener('close', () => {
      sheet.remove();
      answer(sheet.returnValue === yes);
    });
    agree.addEventListener('click', () => sheet.close(yes));
    refuse.addEventListener('click', () => sheet.close());
    // The app would take the same key for a step back.
    sheet.addEventListener('cancel', (event) => event.preventDefault());
    sheet.addEventListener('keyup', (event) => {
      event.stopPropagation();
      if (event.key === 'Escape') sheet.close();
    });
  });
}
