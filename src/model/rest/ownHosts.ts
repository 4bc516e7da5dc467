import { ke } from '../../framework';

/** Whoever loads "https:/x.example" or "https:x.example" adds the missing slashes. */
const HOST = /^\s*(?:https?:[\\/]*|[\\/]{2,})([^\\/?#]*)/i;
const IS_NUMBER = /^[\d.]+(?::|$)/;

/** The address that is loaded: tabs and line breaks in it are ignored, so that "ht\ttps:" also leads to another host. */
export const asLoaded = (address: string): string => address.replace(/\p{Cc}/gu, '');

/** A community may serve its files from several hosts of one site: "files.vimbo.example", "img.vimbo.example". */
function siteOf(host: string): string {
  const site = host.slice(host.indexOf('.') + 1);
  return site.includes('.') && !IS_NUMBER.test(host) ? site : host;
}

/**
 * Whether a picture that a user has named comes from the community. Phones load pictures without asking, which would tell
 * any other server who reads what, when and from where.
 */
export function isOnOwnHost(address: string): boolean {
  const host = HOST.exec(asLoaded(address))?.[1]?.toLowerCase();
  if (host === undefined) return true;
  const { fileHost, cdnUrl, host: community } = ke.PROJ;
  const { formerFileHost } = ke.host().deployment.keys;
  const own = [fileHost, cdnUrl, `//${community}`, `//${formerFileHost ?? community}`];
  return own
    .flatMap((each) => HOST.exec(each)?.[1]?.toLowerCase() ?? [])
    .some((each) => host === each || `.${host}`.endsWith(`.${siteOf(each)}`));
}
