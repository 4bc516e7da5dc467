/** Screen readers in browsers find news by their roles. */
export const useAnnouncement = (_text?: string, _id?: string): void => {};
