/** The dialogs that a phone or its stores would show speak the app's language. */
export const inPageLanguage = (english: string, chinese: string): string =>
  document.documentElement.lang.startsWith('zh') ? chinese : english;
