import { MINUTE_MS } from '../../data/durations';
import { G, ke } from '../../framework';
import { offerSettings } from '../device/permissions';

const WRITE = 'WRITE_EXTERNAL_STORAGE';
/** From this version on an app may add to the album without asking. */
const FREE_SINCE = 10;
/** Videos have up to 100 MB, and lines may be slow. */
const DOWNLOAD_TIMEOUT_MS = 5 * MINUTE_MS;

/** The user may first have to answer the system; a phone that never answers mustn't block the file for good. */
const SAVING_MS = 2 * MINUTE_MS;

const mayWrite = (): Promise<boolean> =>
  new Promise((resolve) => {
    if (ke.SYS.isIOS || Number.parseInt(G.appInfo.sysVersion ?? '', 10) >= FREE_SINCE) return resolve(true);
    ke.AC.PLUGIN.PERMISSION.request([WRITE], (error) => resolve(!ke.isError(error)));
  });

const FOLDER = 'cache/saved';
/** In bytes. Videos are larger, and would fill the phone's memory. */
const LARGEST_PAGE = 1_000_000;
/** Behind the sign-in page of a hotel's network every address leads to that page. */
async function isWebPage(path: string): Promise<boolean> {
  const { files } = ke.host();
  const { size = 0 } = (await files.list(FOLDER)).find((file) => file.path === path) ?? {};
  return size < LARGEST_PAGE && ke.NET.isWebPage(await files.read(path));
}

type Outcome = 'download_image_success' | 'download_image_fail' | 'download_image_fail_not_per';

async function save(address: string, path: string): Promise<Outcome> {
  if (!(await ke.inTime(mayWrite(), SAVING_MS).catch(() => false))) return 'download_image_fail_not_per';
  const { files } = ke.host();
  try {
    await files.download(address, path, { timeoutMs: DOWNLOAD_TIMEOUT_MS });
  } catch {
    return 'download_image_fail';
  }
  try {
    if (await isWebPage(path)) return 'download_image_fail';
    await ke.inTime(ke.host().request('saveToAlbum', { path }), SAVING_MS);
    return 'download_image_success';
  } catch (error) {
    return ke.OBJ.getValue(error, 'code') === 'refused' ? 'download_image_fail_not_per' : 'download_image_fail';
  } finally {
    files.remove(path).catch(() => {});
  }
}

/** The addresses on their way into the album. */
const underWay = new Set<string>();
let count = 0;

/** Puts a picture or a video into the phone's album, and says how that went. */
export async function saveToAlbum(address: string, extension: string): Promise<void> {
  if (underWay.has(address)) return;
  underWay.add(address);
  // Several may come at a time, each into a file of its own.
  const outcome = await save(address, `${FOLDER}/${++count}.${extension}`).finally(() => underWay.delete(address));
  if (outcome === 'download_image_fail_not_per') offerSettings(G.LANG[outcome]);
  else ke.MSG.show(G.LANG[outcome]);
}
