import { randomUUID } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { type AddressInfo, connect, createServer } from 'node:net';
import { join } from 'node:path';

/** Whether the server that has left this sign still runs. Its process id would say nothing, as ids are used again. */
const answers = (sign: string): Promise<boolean> =>
  new Promise((tell) => {
    const [port] = sign.split(' ');
    const socket = connect(Number(port), '127.0.0.1');
    socket.on('data', (data) => tell(data.toString() === sign));
    socket.on('close', () => tell(false));
    socket.on('error', () => {});
  });

/** Takes a folder for this server alone; the returned function frees it. Undefined if another one is using it. */
export async function claim(folder: string): Promise<(() => void) | undefined> {
  const path = join(folder, 'server');
  if (existsSync(path) && (await answers(readFileSync(path, 'utf8')))) return undefined;
  const door = createServer((socket) => socket.end(sign)).unref();
  await new Promise<void>((ready) => door.listen(0, '127.0.0.1', ready));
  const sign = `${(door.address() as AddressInfo).port} ${randomUUID()}`;
  writeFileSync(path, sign);
  return () => void door.close();
}
