import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { checksum, encode } from './encode';
import { drawingOf, fileOf, type Job } from './jobs';

process.once('message', ({ jobs, folder }: { jobs: Job[]; folder: string }) => {
  const checksums = jobs.map((job) => {
    const data = encode(drawingOf(job));
    const sum = checksum(data);
    const path = join(folder, fileOf({ ...job, checksum: sum }));
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, data);
    return sum;
  });
  process.send?.(checksums, () => process.disconnect());
});
