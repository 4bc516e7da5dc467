import { type ChildProcess, spawn, spawnSync } from 'node:child_process';
import { randomBytes } from 'node:crypto';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { type AddressInfo, connect, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

const PROGRAM = 'janus';
/** Plugins that are not needed. */
const PLUGINS = 'audiobridge duktape echotest lua nosip recordplay sip streaming textroom videocall voicemail';
const TRANSPORTS = 'http mqtt nanomsg pfunix rabbitmq';
const files = (names: string): string => names.replace(/\w+/g, 'libjanus_$&.so').replaceAll(' ', ',');

/** Sound is accepted from everywhere, commands only from this machine and with the secret. */
const settings = (port: number, secret: string): Readonly<Record<string, string>> => ({
  janus: `
    general: { debug_level = 2  api_secret = "${secret}"  event_loops = 4 }
    media: { rtp_port_range = "20000-40000" }
    nat: { ignore_mdns = true  ice_lite = true  ice_tcp = true }
    plugins: { disable = "${files(PLUGINS)}" }
    transports: { disable = "${files(TRANSPORTS)}" }`,
  'janus.plugin.videoroom': 'general: {}',
  'janus.transport.websockets': `general: { json = "compact"  ws = true  ws_port = ${port}  ws_interface = "lo"  wss = false }`,
});

/** Waits until the port accepts connections. */
async function reach(port: number, tries = 100): Promise<void> {
  const isThere = await new Promise<boolean>((resolve) => {
    const line = connect(port, '127.0.0.1', () => resolve(true)).on('error', () => resolve(false));
    line.on('connect', () => line.destroy());
  });
  if (isThere) return;
  if (!tries) throw new Error('The media server does not start');
  await new Promise((done) => setTimeout(done, 100));
  return reach(port, tries - 1);
}

async function freePort(): Promise<number> {
  const server = createServer();
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  const { port } = server.address() as AddressInfo;
  await new Promise((done) => server.close(done));
  return port;
}

export const hasMediaServer = (): boolean => spawnSync(PROGRAM, ['--help']).status === 0;

/** Starts a media server on this machine for this process; it stops together with it. */
export async function startMediaServer() {
  const folder = mkdtempSync(join(tmpdir(), 'media-server-'));
  const [port, secret] = [await freePort(), randomBytes(16).toString('hex')];
  for (const [name, text] of Object.entries(settings(port, secret))) writeFileSync(join(folder, `${name}.jcfg`), text);
  let running: ChildProcess | undefined;
  const end = () => running?.kill('SIGKILL');
  const close = () => {
    end();
    rmSync(folder, { recursive: true, force: true });
  };
  process.once('exit', close);
  const start = () => {
    running = spawn(PROGRAM, ['--configs-folder', folder], { stdio: ['ignore', 'ignore', 'inherit'] });
  };
  start();
  await reach(port);
  return { address: `ws://:${secret}@127.0.0.1:${port}`, start, end, close };
}
