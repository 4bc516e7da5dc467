/** Text that may stand between the tags of a page or picture, or in quotation marks inside of one. */
export const escaped = (text: string): string => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);
