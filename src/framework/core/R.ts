import type { Done } from './CHAIN';
import { Emitter } from './Emitter';
import { HANDLER_TYPE, handlerMgr } from './registries';
import { PATH } from './values';

/** A picture's checksum and its size in design units, or the checksum alone where views set the size. */
type ResourceEntry = readonly [checksum: string, width: number, height: number] | string;
export type Manifest = Record<string, Readonly<Record<string, ResourceEntry>>>;

export interface ResourceItem {
  group: string;
  checksum: string;
  extension: string;
  width?: number;
  height?: number;
}

const UI_GROUP = 'ui';
const PNG = '.png';
type AssetCheck = (path: string, done: (error: unknown, exists?: boolean) => void) => void;

function locate(reference: string): { group: string; key: string } {
  const slash = reference.lastIndexOf('/');
  if (slash < 0) return { group: UI_GROUP, key: reference + (R._resName2ExtName[reference] ?? '') };
  const file = reference.slice(slash + 1);
  return { group: reference.slice(0, slash), key: file.endsWith(PNG) ? file.slice(0, -PNG.length) : file };
}

const servers = new Emitter<{ cdnList: string[] }>();

/** The app's pictures, animations and sounds by name: their addresses and their place in the local cache. */
export const R = {
  /** The resource servers become known during the boot; pictures shown earlier listen here. */
  servers,
  get cdnList(): string[] {
    return servers.data.cdnList ?? [];
  },
  set cdnList(cdnList) {
    servers.setData({ cdnList });
  },
  manifest: {} as Manifest,
  /** Extensions of pictures that aren't PNG, by name without extension. */
  _resName2ExtName: {} as Record<string, string>,
  assetMap: {} as Record<string, string>,
  assetSymbolOfIOS: '',
  checkAsset: undefined as AssetCheck | undefined,

  registerManifest(groups: Manifest): void {
    for (const [name, group] of Object.entries(groups)) {
      const known = R.manifest[name];
      R.manifest[name] = known ? { ...known, ...group } : group;
    }
  },

  getResItem(reference: string): ResourceItem | undefined {
    const { group, key } = locate(reference);
    const entry = R.manifest[group]?.[key];
    if (!entry) return undefined;
    const extension = PATH.extname(key) || PNG;
    if (typeof entry === 'string') return { group, checksum: entry, extension };
    const [checksum, width, height] = entry;
    return { group, checksum, extension, width, height };
  },

  /** The path below the resource folder, or the full address once the boot has set a resource server. */
  getCrc32Url(_reference: string, item: ResourceItem | undefined, full: boolean): string {
    if (!item) return '';
    const path = `${item.group}/${item.checksum}${item.extension}`;
    const [base] = R.cdnList;
    return full ? (base ? `${base.replace(/\/+$/, '')}/resource/${path}` : '') : path;
  },

  fetch(
    reference: string,
    onInfo?: ((info: { width: number; height: number }) => void) | null,
    done: (error: unknown, result?: { realPath?: string }) => void = () => {},
  ): void {
    const item = R.getResItem(reference);
    if (item?.width && item.height) onInfo?.({ width: item.width, height: item.height });
    const url = R.getCrc32Url(reference, item, true);
    if (!url) return done({ code: 'no_resource', msg: reference });
    if (handlerMgr.has(HANDLER_TYPE.R_fetch)) handlerMgr.run(HANDLER_TYPE.R_fetch, reference, item, url, done as Done);
    else done(undefined, { realPath: url });
  },

  setChecker_existsAsset4IOS(check: AssetCheck): void {
    R.checkAsset = check;
  },
};
