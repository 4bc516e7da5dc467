import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { draw, type Job } from './jobs';

process.once('message', ({ jobs, folder }: { jobs: Job[]; folder: string }) => {
  const drawn = jobs.map((job) => {
    const { checksum, width, height, data } = draw(job);
    const extension = /\.\w+$/.exec(job.key)?.[0] ?? '.png';
    const path = join(folder, job.group, checksum + extension);
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, data);
    return { ...job, checksum, width, height };
  });
  process.send?.(drawn, () => process.disconnect());
});
