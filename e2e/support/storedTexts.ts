import type { Page } from 'playwright-core';

/** Whether the files in which the browser keeps the app's databases contain these words. */
export const isStored = (page: Page, words: string): Promise<boolean> =>
  page.evaluate(async (wanted) => {
    const folders = [await navigator.storage.getDirectory()];
    for (const folder of folders) {
      for await (const entry of folder.values()) {
        if (entry instanceof FileSystemDirectoryHandle) folders.push(entry);
        else if ((await (await (entry as FileSystemFileHandle).getFile()).text()).includes(wanted)) return true;
      }
    }
    return false;
  }, words);
