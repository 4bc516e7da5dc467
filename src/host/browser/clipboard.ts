import type { Clipboard } from '../contract';

/** Requested only once: the object follows later changes of the permission, and browsers never free one. */
let reading: Promise<PermissionStatus | undefined> | undefined;

/**
 * The app looks for copied codes automatically, so it reads only where the browser doesn't have to ask the user first.
 */
async function mayRead(): Promise<boolean> {
  const name = 'clipboard-read' as PermissionName;
  reading ??= navigator.permissions?.query({ name }).catch(() => undefined);
  return (await reading)?.state === 'granted';
}

/** The older method, for pages without access to the clipboard API, such as those served over plain http. */
function copyMarked(text: string): void {
  const words = document.createElement('span');
  words.textContent = text;
  words.style.cssText = 'position: fixed; opacity: 0; white-space: pre; user-select: text; -webkit-user-select: text';
  document.body.append(words);
  getSelection()?.selectAllChildren(words);
  const isCopied = document.execCommand('copy');
  words.remove();
  if (!isCopied) throw new Error('The browser copies nothing');
}

/** Pages that invite to the app leave their code here, since the app may not be allowed to read what they copy. */
const INVITATION = 'invitation';
function takeInvitation(): string | null {
  try {
    const code = sessionStorage.getItem(INVITATION);
    sessionStorage.removeItem(INVITATION);
    return code;
  } catch {
    return null;
  }
}

export const clipboard: Clipboard = {
  read: async () => takeInvitation() ?? ((await mayRead()) ? navigator.clipboard.readText() : ''),
  async write(text) {
    try {
      await navigator.clipboard.writeText(text);
    } catch {
      copyMarked(text);
    }
  },
};
