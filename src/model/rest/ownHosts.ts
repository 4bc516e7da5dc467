import { ke } from '../../framework';

const HOST = /^\s*(?:https?:)?[\\/]{2}([^\\/?#]*)/i;
const IS_NUMBER = /^[\d.]+(?::|$)/;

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
  const host = HOST.exec(address)?.[1]?.toLowerCase();
  if (host === undefined) return true;
  const { fileHost, cdnUrl, host: community } = ke.PROJ;
  const { formerFileHost } = ke.host().deployment.keys;
  const own = [fileHost, cdnUrl, `//${community}`, `//${formerFileHost ?? community}`];
  return own
    .flatMap((each) => HOST.exec(each)?.[1]?.toLowerCase() ?? [])
    .some((each) => host === each || `.${host}`.endsWith(`.${siteOf(each)}`));
}
