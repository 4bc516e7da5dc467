import { AB, CHAIN, type Done, Emitter, isError, LOG, NET, type Next, UT } from '../core';

interface FileState {
  target: string;
  /** 1 when it has finished, successfully or not. */
  status: 0 | 1;
  err?: unknown;
}
interface Phase {
  type: 'entry' | 'scripts';
  total: readonly string[];
  cur: FileState[];
}
interface CachedFile {
  path: string;
  data?: string;
}

const ATTEMPTS = 5;
const RETRY_DELAY = 10;
const AT_ONCE = 5;
/** Matches plain script tags only; the page loads those with further attributes itself. */
const SCRIPT = /<script\s+src="([^">]+)"\s*\/?>/gi;

const log = LOG.create('ke.MA');
const run = (api: string, data: object, done: Done): void => AB.mgr.getPlugin('file').run('default', api, data, done);

/** Whether a path leaves the folder of its mini-app, whose name is the fourth part: "doc://kema-cache/139/...". */
function leavesFolder(folder: string, path: string): boolean {
  const [, , , , ...inside] = folder.split('/');
  let depth = inside.filter(Boolean).length;
  for (const part of path.split(/[/\\]/)) {
    if (part === '..') depth--;
    else if (part && part !== '.') depth++;
    if (depth < 0) return true;
  }
  return false;
}

/** Downloads a mini-app's page and scripts to the phone, from where the game runtime starts them. */
export class Fetcher extends Emitter<{ phase?: Phase }> {
  static override __className = 'ke.MA.Fetcher';

  /** Never fails: the runtime starts with the files that could be loaded. */
  fetchEntry(folder: string, bases: readonly string[], entry: string, done: () => void): void {
    const from = { folder, bases };
    this.fetchAll('entry', [entry], from, 'utf-8', ([page]) => {
      if (!page) return done();
      this.fetchAll('scripts', this._getScriptsFromHtml(page.data), from, undefined, () => done());
    });
  }

  private fetchAll(
    type: Phase['type'],
    total: readonly string[],
    { folder, bases }: { folder: string; bases: readonly string[] },
    encoding: string | undefined,
    done: (files: readonly (CachedFile | undefined)[]) => void,
  ): void {
    const cur: FileState[] = [];
    const publish = (): void => void this.setData({ phase: { type, total, cur: [...cur] } });
    publish();
    const one = (target: string, next: Next): void => {
      const state: FileState = { target, status: 0 };
      cur.push(state);
      publish();
      this._fetch(folder, bases, target, ATTEMPTS, encoding, (err, file) => {
        if (isError(err)) log.error(target, err);
        Object.assign(state, { status: 1, ...(isError(err) && { err }) });
        publish();
        next(undefined, file);
      });
    };
    CHAIN.begin(total, one, { limit: AT_ONCE }).end((_error, files) => done(files as CachedFile[]));
  }

  /** Downloads one file, unless the phone already has it. */
  _fetch(
    folder: string,
    bases: readonly string[],
    target: string,
    count: number,
    encoding: string | undefined,
    done: (error?: unknown, file?: CachedFile) => void,
  ): void {
    if (leavesFolder(folder, target)) return done(`${target} lies outside`);
    const path = folder + target;
    const read = (then: (info: { data?: string }) => void): void =>
      run('getInfo', { path, encoding }, (error, info) => then(isError(error) ? {} : (info ?? {})));
    const load = (state: { no: number }, next: Next): void => {
      const base = bases[(state.no - 1) % bases.length];
      if (base === undefined) next('cdn不能为空！');
      else run('download', { url: NET.joinUrl(base, target), path }, next);
    };
    read((info) => {
      if (Object.keys(info).length) return done(undefined, { path, data: info.data });
      UT.retry({ count, delay: RETRY_DELAY, name: 'downloadMiniAppFile' }, load, (error) => {
        if (isError(error)) done(error);
        else if (encoding) read(({ data }) => done(undefined, { path, data }));
        else done(undefined, { path });
      });
    });
  }

  /** The scripts in the page's own folder; those of other sites are loaded from there. */
  _getScriptsFromHtml(html = ''): string[] {
    const paths = [...html.matchAll(SCRIPT)].map(([, src = '']) => src.trim());
    return paths.filter((src) => src && src.indexOf('://') < 1).map((src) => src.replace(/^\/+/, ''));
  }
}
