/** The app's source files for the checks: where each belongs, and what it exports. */
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';

export const ROOT = resolve(import.meta.dirname, '..');
const LAYERS = ['host', 'framework', 'data', 'model', 'ui', 'features', 'app'];

export function sources(folder: string): string[] {
  return readdirSync(folder, { withFileTypes: true }).flatMap((entry) => {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) return sources(path);
    return /(?<!\.test)\.tsx?$/.test(entry.name) ? [path] : [];
  });
}

/** The folder to which rules apply: a layer, or a single feature. */
export function home(path: string): { layer: number; feature: string } {
  const [layer = '', feature = ''] = relative(join(ROOT, 'src'), path).split('/');
  return { layer: LAYERS.indexOf(layer), feature: layer === 'features' ? feature : '' };
}

export function moduleFile(path: string): string | undefined {
  const candidates = [path, `${path}.ts`, `${path}.tsx`, join(path, 'index.ts'), join(path, 'index.tsx')];
  return candidates.find((candidate) => existsSync(candidate) && statSync(candidate).isFile());
}

/** The values that a module exports, including re-exports. */
function exportsOf(file: string): string[] {
  const text = readFileSync(file, 'utf8');
  const names = [
    ...text.matchAll(/^export\s+(?:async\s+)?(?:const|let|function\*?|class|abstract class|enum)\s+(\w+)/gm),
  ];
  const lists = [...text.matchAll(/^export\s+\{([^}]*)\}/gm)].flatMap(([, list = '']) =>
    list
      .split(',')
      .map((item) => item.trim())
      .filter((item) => item && !item.startsWith('type '))
      .map((item) => item.split(/\s+as\s+/).at(-1) ?? item),
  );
  const spaces = [...text.matchAll(/^export\s+\*\s+as\s+(\w+)/gm)].map(([, name = '']) => name);
  const stars = [...text.matchAll(/^export\s+\*\s+from\s+['"](\.[^'"]+)['"]/gm)].flatMap(([, path = '']) => {
    const target = moduleFile(resolve(dirname(file), path));
    return target ? exportsOf(target) : [];
  });
  return [...names.map(([, name = '']) => name), ...lists, ...spaces, ...stars];
}

const START_KEYS = new Set(['entrances', 'install', 'members', 'modals', 'screens', 'sheets']);
/** The names in `G` that a door exports itself. */
export const publishedBy = (door: string): string[] =>
  [...new Set(exportsOf(door))].filter((name) => !START_KEYS.has(name));
