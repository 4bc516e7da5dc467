import { randomUUID } from 'node:crypto';
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { type AddressInfo, connect, createServer } from 'node:net';
import { join } from 'node:path';

/** The port of a server, and what it says there. */
const SIGN = /^(\d{1,5}) [\w-]{36}$/;
/** How long another program, which has the port by now, may say nothing. */
const PATIENCE_MS = 1000;

function read(path: string): string {
  try {
    return readFileSync(path, 'utf8');
  } catch {
    return '';
  }
}
/** Whether the server that has left this sign still runs. Its process id would say nothing, as ids are used again. */
const answers = (sign: string): Promise<boolean> =>
  new Promise((tell) => {
    const port = Number(SIGN.exec(sign)?.[1] ?? 0);
    if (!port || port > 0xffff) return tell(false);
    const socket = connect({ port, host: '127.0.0.1', timeout: PATIENCE_MS });
    socket.on('data', (data) => {
      tell(data.toString() === sign);
      socket.destroy();
    });
    socket.on('timeout', () => socket.destroy());
    socket.on('close', () => tell(false));
    socket.on('error', () => {});
  });

/** Takes a folder for this server alone; the returned function frees it. Undefined if another one is using it. */
export async function claim(folder: string): Promise<(() => void) | undefined> {
  const path = join(folder, 'server');
  if (await answers(read(path))) return undefined;
  const door = createServer((socket) => socket.end(sign)).unref();
  await new Promise<void>((ready) => door.listen(0, '127.0.0.1', ready));
  const sign = `${(door.address() as AddressInfo).port} ${randomUUID()}`;
  rmSync(path, { recursive: true, force: true });
  writeFileSync(path, sign);
  return () => void door.close();
}
