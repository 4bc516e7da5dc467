/*
 * Finds out which native views exist by reading the sources of installed libraries as text,
 * without running them. The dependencies in package.json lead to folders, these to files, and two
 * patterns take the names out of them; a set drops duplicates.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { NativeViews } from '../../src/host/nativeSide';

const PACKAGES = join(import.meta.dirname, '../../node_modules');
const SOURCES = ['Libraries', 'src'];
/**
 * For example, codegenNativeComponent<Props>('Map') yields "Map". The name must be in single
 * quotes and come first in the parentheses.
 */
const DESCRIBES =
  /(?:codegenNativeComponent|requireNativeComponent|NativeComponentRegistry\.get)(?:<[^(]*>)?\(\s*'(\w+)'/g;
const RENAMES = /(?:uiViewClassName|paperComponentName(?:Deprecated)?): '(\w+)'/g;

const OWN = ['KERNPAGView', 'KERNPAGImageView', 'GameRuntimeView'] as const satisfies readonly (keyof NativeViews)[];

function viewsOf(library: string): string[] {
  // A library may lack either folder, and readdirSync throws on a missing one.
  return SOURCES.map((folder) => join(PACKAGES, library, folder))
    .filter((folder) => existsSync(folder))
    .flatMap((folder) =>
      readdirSync(folder, { recursive: true, encoding: 'utf8' })
        .filter((file) => /Native\w*\.(js|ts|tsx)$/.test(file))
        .map((file) => readFileSync(join(folder, file), 'utf8'))
        .flatMap((source) => [...source.matchAll(DESCRIBES), ...source.matchAll(RENAMES)].map(([, name = '']) => name)),
    );
}

/** The names of all native views that exist on a phone: those of React Native, of linked libraries and of this app. */
export function drawnViews(): ReadonlySet<string> {
  const { dependencies } = JSON.parse(readFileSync(join(PACKAGES, '../package.json'), 'utf8')) as {
    dependencies: Record<string, string>;
  };
  const libraries = Object.keys(dependencies).filter((name) => name.startsWith('react-native'));
  return new Set([...OWN, 'RCTRawText', ...libraries.flatMap(viewsOf)]);
}
