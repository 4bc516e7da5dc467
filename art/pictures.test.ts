/*
 * Checks the generated manifests against the files on disk: every job needs an entry whose
 * checksum leads to an existing file with exactly that content.
 */
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { DYNAMIC_MANIFEST, UI_MANIFEST } from '../src/data/generated/pictures';
import { checksum } from './encode';
import { allJobs, fileOf } from './jobs';

const FOLDER = join(import.meta.dirname, '../dist/resources');

test('every name leads to a file whose content matches its checksum', () => {
  const manifest: Record<string, Record<string, string | readonly [string, number, number]>> = {
    ...DYNAMIC_MANIFEST,
    ...UI_MANIFEST,
  };
  const wrong = allJobs().filter(({ group, key }) => {
    const entry = manifest[group]?.[key];
    // An entry is either the checksum itself or a tuple that begins with it.
    const sum = typeof entry === 'string' ? entry : (entry?.[0] ?? '');
    const file = join(FOLDER, fileOf({ group, key, checksum: sum }));
    return !existsSync(file) || checksum(readFileSync(file)) !== sum;
  });
  // Comparing with an empty list makes a failure print the jobs concerned.
  expect(wrong, '"npm run prepare" draws new pictures').toEqual([]);
});
