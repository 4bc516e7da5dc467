/** The address as it is loaded; nothing when it would run a script or leave the web. */
export function pageAddress(url = ''): string | undefined {
  const address = (/^www\./i.test(url) ? `http://${url}` : url).trim();
  return /^https?:\/\//i.test(address) ? address : undefined;
}

/** Scheme, host and port: as far as pages trust each other. */
export const siteOf = (url: string): string | undefined => /^https?:\/\/[^/?#\\]+/i.exec(url)?.[0].toLowerCase();

/** Encodes what `encodeURIComponent` leaves as it is, too: only letters, digits and "-_.~" stay. */
export const strictlyEncoded = (text: string): string =>
  encodeURIComponent(text).replace(/[!'()*]/g, (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`);
