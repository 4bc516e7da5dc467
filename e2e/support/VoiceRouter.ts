import { createSocket, type Socket } from 'node:dgram';
import type { Page } from 'playwright-core';
import type { FromServer, Signal, ToServer } from '../../src/host/browser/voice/protocol';

/** Decides when a packet arrives, and whether at all. */
type Pass = (isUp: boolean, bytes: number, arrive: () => void) => void;

/** The packets between the phone and one address of somebody else. */
class Way {
  /** Where the phone sends to. */
  private readonly near = createSocket('udp4');
  /** From where the other side gets it, for each of the phone's own ports. */
  private readonly far = new Map<number, Socket>();
  constructor(
    private readonly address: string,
    private readonly port: number,
    private readonly pass: Pass,
  ) {}

  async open(): Promise<number> {
    this.near.on('message', (packet, { address, port }) => {
      const far = this.far.get(port) ?? this.openFar(address, port);
      this.pass(true, packet.length, () => this.far.get(port) === far && far.send(packet, this.port, this.address));
    });
    await new Promise<void>((ready) => this.near.bind(0, this.address, ready));
    return this.near.address().port;
  }
  private openFar(phone: string, port: number): Socket {
    const far = createSocket('udp4');
    this.far.set(port, far);
    far.on('message', (packet) =>
      this.pass(false, packet.length, () => this.far.get(port) === far && this.near.send(packet, port, phone)),
    );
    return far;
  }
  move(): void {
    for (const far of this.far.values()) far.close();
    this.far.clear();
  }
  close(): void {
    this.move();
    this.near.close();
  }
}

const OWN_ADDRESSES = /^a=(candidate|end-of-candidates).*\r\n/gm;
const ADDRESS = /^((?:a=)?candidate:\S+ \d+ udp \d+ )(\d+\.\d+\.\d+\.\d+) (\d+)/i;

/** A router between a phone's voices and everybody else, who see only its addresses. */
export class VoiceRouter {
  private readonly ways = new Map<string, { way: Way; port: Promise<number> }>();
  constructor(private readonly pass: Pass) {}

  async carry(page: Page): Promise<void> {
    await page.routeWebSocket(/\/voices$/, (phone) => {
      const server = phone.connectToServer();
      phone.onMessage((text) => {
        const message = JSON.parse(String(text)) as ToServer;
        if (message.type !== 'signal') return server.send(text);
        // The others learn the phone's addresses from its packets.
        const { candidate, description } = message.signal;
        if (candidate) return;
        if (description) description.sdp = description.sdp?.replace(OWN_ADDRESSES, '');
        server.send(JSON.stringify(message));
      });
      let last = Promise.resolve();
      server.onMessage((text) => {
        const message = JSON.parse(String(text)) as FromServer;
        last = last.then(async () => {
          if (message.type === 'signal') await this.replaceAddresses(message.signal);
          phone.send(JSON.stringify(message));
        });
      });
    });
  }
  private async replaceAddresses({ candidate, description }: Signal): Promise<void> {
    if (candidate) candidate.candidate = await this.replaceAddress(candidate.candidate ?? '');
    if (!description) return;
    const lines = (description.sdp ?? '').split(/(?<=\r\n)/);
    description.sdp = (await Promise.all(lines.map((line) => this.replaceAddress(line)))).join('');
  }
  /** Leaves out what would lead past this router. */
  private async replaceAddress(line: string): Promise<string> {
    if (!line.includes('candidate:')) return line;
    const [found, head, address = '', port] = ADDRESS.exec(line) ?? [];
    if (!found) return '';
    const key = `${address}:${port}`;
    if (!this.ways.has(key)) {
      const way = new Way(address, Number(port), this.pass);
      this.ways.set(key, { way, port: way.open() });
    }
    return `${head}${address} ${await this.ways.get(key)?.port}${line.slice(found.length)}`;
  }

  /** From now on the phone has other addresses, and what is sent to the old ones is lost. */
  move(): void {
    for (const { way } of this.ways.values()) way.move();
  }
  close(): void {
    for (const { way } of this.ways.values()) way.close();
  }
}
