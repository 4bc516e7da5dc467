import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { draw, fileOf, type Job } from './jobs';

process.once('message', ({ jobs, folder }: { jobs: Job[]; folder: string }) => {
  const drawn = jobs.map((job) => {
    const { checksum, width, height, data } = draw(job);
    const path = join(folder, fileOf({ ...job, checksum }));
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, data);
    return { ...job, checksum, width, height };
  });
  process.send?.(drawn, () => process.disconnect());
});
