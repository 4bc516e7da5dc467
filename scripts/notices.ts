import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const ROOT = join(import.meta.dirname, '..');
const PACKAGE = /^.*\/node_modules\/(?:@[^/]+\/)?[^/]+(?=\/)/;
const NOTICE = /^(licen[cs]e|copying|notice|copyright)\b/i;

interface Manifest {
  name: string;
  version: string;
  license?: string;
  author?: string | { name?: string };
}

function noticeOf(folder: string): string {
  const { name, version, license, author } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8')) as Manifest;
  const texts = readdirSync(folder, { withFileTypes: true })
    .filter((file) => file.isFile() && NOTICE.test(file.name))
    .map((file) => readFileSync(join(folder, file.name), 'utf8').trim());
  const maker = typeof author === 'object' ? author.name : author;
  // Some packages only name their licence.
  const named = [`${license ?? 'No'} licence`, maker && `by ${maker}`].filter(Boolean).join(', ');
  return [`${name} ${version}`, ...(texts.length ? texts : [named])].join('\n\n');
}

/** Writes whose work a bundle contains, given its modules: the packages with their licences, and the makers of the pictures. */
export function writeNotices(modules: Iterable<string>, file: string): void {
  const folders = new Set([...modules].flatMap((module) => PACKAGE.exec(module.replace(/^\0/, ''))?.[0] ?? []));
  const notices = [...folders].filter((folder) => existsSync(join(folder, 'package.json'))).map(noticeOf);
  const pictures = readFileSync(join(ROOT, 'art/NOTICE.md'), 'utf8').trim();
  writeFileSync(file, `${[pictures, ...new Set(notices.sort())].join(`\n\n${'-'.repeat(80)}\n\n`)}\n`);
}
