import type { Clipboard } from '../contract';

/** The app looks for copied codes by itself, so it reads only where the browser needs not ask the user first. */
async function mayRead(): Promise<boolean> {
  const name = 'clipboard-read' as PermissionName;
  const status = await navigator.permissions?.query({ name }).catch(() => undefined);
  return status?.state === 'granted';
}

export const clipboard: Clipboard = {
  read: async () => ((await mayRead()) ? navigator.clipboard.readText() : ''),
  write: (text) => navigator.clipboard.writeText(text),
};
