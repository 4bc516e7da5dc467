interface Page {
  currentPage?: number;
  pageSize?: number;
}

export const pageOf = <Row>(rows: readonly Row[], { currentPage = 1, pageSize = 10 }: Page): Row[] =>
  rows.slice((currentPage - 1) * pageSize, currentPage * pageSize);

/** Whether a name holds the text that was looked for. */
export const holds = (name = '', text = ''): boolean => name.toLowerCase().includes(text.trim().toLowerCase());

const escaped = (text: string): string => text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** A name as a line of HTML, with what was looked for in the app's colour. */
export function highlight(name: string, keyword: string): string {
  const at = name.toLowerCase().indexOf(keyword.trim().toLowerCase());
  if (at < 0 || !keyword.trim()) return escaped(name);
  const end = at + keyword.trim().length;
  const middle = `<span style="color:#A29FF0">${escaped(name.slice(at, end))}</span>`;
  return `<span>${escaped(name.slice(0, at))}${middle}${escaped(name.slice(end))}</span>`;
}
