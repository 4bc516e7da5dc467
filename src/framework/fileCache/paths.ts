import { R, SYS } from '../core';

export const MATCHER_TYPE = { docMode: 'docMode' } as const;
type MatcherType = keyof typeof MATCHER_TYPE;
/** "DOC" files stay on the device; the system may delete "CACHE" files when it runs out of space. */
export type Mode = 'CACHE' | 'DOC';

const prefixes: Record<MatcherType, Set<string>> = { docMode: new Set(['resource/', 'tezi/']) };

/** Path prefixes that decide where a file is stored. */
export const matcher = {
  register(type: MatcherType, patterns: readonly string[], _options?: null): void {
    for (const pattern of patterns) prefixes[type].add(pattern);
  },
  match: (type: MatcherType, text: string): boolean => [...prefixes[type]].some((prefix) => text.startsWith(prefix)),
};

export const folderOf = (mode: Mode): string => {
  if (SYS.isIOS) return mode === 'DOC' ? 'cache/doc/kecache' : 'cache/cache/kecache';
  return mode === 'DOC' ? 'documents/kecache' : 'cache/kecache';
};

const cdnOf = (url: string): string | undefined => R.cdnList.find((base) => url.startsWith(base));
export const isInCdnList = (url: string): boolean => cdnOf(url) !== undefined;
export const isAbsolute = (url: string): boolean => url.includes('://');

/** The path of a file, which is the same on every server of the content network; other addresses stay unchanged. */
export function washByCdnList(url: string): string {
  const path = url.replace(/^\//, '');
  return path.slice(cdnOf(path)?.length ?? 0);
}

export const getCacheMode = (url: string, path: string): Mode =>
  !isAbsolute(url) && matcher.match(MATCHER_TYPE.docMode, path) ? 'DOC' : 'CACHE';

interface CachePath {
  localPath: string;
  /** The temporary name of an unfinished download, so that it is never taken for a finished one. */
  downloadPath: string;
  mode: Mode;
}

/** Where a file is stored on the device: the same place whichever server it came from. */
export function $buildCachePath(url: string): CachePath {
  const washed = washByCdnList(url);
  const [, host = '', path = ''] = /^[^:/]+:\/\/([^/?#]+)\/*(.*)$/.exec(washed) ?? ['', '', washed];
  if (!path) throw new Error(`relativePath of [${url}] can not be empty!`);
  if (path.split(/[/\\]/).includes('..')) throw new Error(`[${url}] leads out of the cache`);
  const filePath = path.toLowerCase();
  const mode = getCacheMode(washed, filePath);
  const localPath = [folderOf(mode), host, filePath].filter(Boolean).join('/');
  return { localPath, downloadPath: `${localPath}.kedownload`, mode };
}
