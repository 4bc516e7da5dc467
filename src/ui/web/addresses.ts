/** The address to load; undefined if it would run a script or isn't a web address. */
export function pageAddress(url = ''): string | undefined {
  const address = (/^www\./i.test(url) ? `http://${url}` : url).trim();
  return /^https?:\/\//i.test(address) ? address : undefined;
}

/** The origin of an address: scheme, host and port, which web views leave out if it is the usual one. */
export const siteOf = (url: string): string | undefined =>
  /^https?:\/\/[^/?#\\]+/i
    .exec(url)?.[0]
    .toLowerCase()
    .replace(/^(http:.*):80$|^(https:.*):443$/, '$1$2');

/** As much of a long host name as fits into a header: its end says who owns it. */
const LONGEST_HOST = 30;
/** The host of an address, to show the user who is speaking. */
export function hostOf(url: string): string {
  const host = siteOf(url)?.replace(/^.*[/@]/, '') ?? '';
  return host.length > LONGEST_HOST ? `…${host.slice(-LONGEST_HOST)}` : host;
}

/** Stricter than `encodeURIComponent`: only letters, digits and "-_.~" stay unencoded. */
export const strictlyEncoded = (text: string): string =>
  encodeURIComponent(text).replace(/[!'()*]/g, (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`);

/** The script that calls a function of a page. */
export const callOf = (name: string, value: unknown): string => `${name}(${JSON.stringify(value)});`;

export const isOfPage = (address: string): boolean => /^(https?|about):/i.test(address);
/** Whether another app may open it. */
export const isOfApp = (address: string): boolean =>
  !isOfPage(address) && !/^(data|blob|javascript|file):/i.test(address);
