import { type AddressInfo, connect, createServer, type Socket } from 'node:net';
import type { Account } from '../../server/community/world';
import { openPhone, type openStage, type Phone } from './phone';
import { VoiceRouter } from './VoiceRouter';

const BYTES_PER_MS = 1_000_000 / 8 / 1000;
/** One way. */
const DELAY_MS = 100;
/** So much is sent at a time, so that all connections share the line. */
const PART = 4096;
/** The app, its own pictures and the album. */
const ON_PHONE = /^https?:\/\/[^/]+\/(assets\/|resource\/|files\/album\/|$)/;
const WELCOME = '<!DOCTYPE html><title>Welcome</title><form>Room number <input name="room"></form>';
const SIGN_IN_PAGE = `HTTP/1.1 200 OK\r
Content-Type: text/html\r
Content-Length: ${WELCOME.length}\r
Connection: close\r
\r
${WELCOME}`;

/** One direction of the line. */
class Lane {
  private freeAt = 0;
  /** Resolves when so many bytes have left. */
  leave(bytes: number): Promise<void> {
    this.freeAt = Math.max(this.freeAt, performance.now()) + bytes / BYTES_PER_MS;
    return new Promise((sent) => setTimeout(sent, this.freeAt - performance.now()));
  }
}

/** A line of 1 Mbit/s each way, 0.2 s there and back, between phones and everybody else. */
export class MobileLine {
  private readonly up = new Lane();
  private readonly down = new Lane();
  private readonly sockets = new Set<Socket>();
  /** Those of a network that the phone has left. */
  private readonly left = new WeakSet<Socket>();
  /** Resolves at the end of the tunnel. */
  private tunnel?: Promise<void>;
  private end = (): void => {};
  /** In a network that first wants to know who one is. */
  private isHeldUp = false;
  private readonly server = createServer((phone) => this.join(phone));
  private readonly voices = new VoiceRouter(async (isUp, bytes, arrive) => {
    await (isUp ? this.up : this.down).leave(bytes);
    setTimeout(() => this.tunnel || arrive(), DELAY_MS);
  });
  constructor(private readonly stage: Awaited<ReturnType<typeof openStage>>) {}

  async enter(user: Account): Promise<Phone> {
    const { url: direct, browser, community } = this.stage;
    if (!this.server.listening) await new Promise<void>((ready) => this.server.listen(0, '127.0.0.1', ready));
    const url = `http://localhost:${(this.server.address() as AddressInfo).port}`;
    return openPhone(browser, url, community.world.logins.start(user, 'account'), async (page) => {
      await page.route(ON_PHONE, (file) => file.continue({ url: file.request().url().replace(url, direct) }));
      await this.voices.carry(page);
    });
  }
  private join(phone: Socket): void {
    if (this.isHeldUp) {
      phone.on('error', () => {}).once('data', () => phone.end(SIGN_IN_PAGE));
      return;
    }
    const far = connect(Number(new URL(this.stage.url).port), '127.0.0.1');
    const drop = (): void => {
      for (const socket of [phone, far]) socket.destroy();
    };
    for (const socket of [phone, far]) {
      this.sockets.add(socket);
      socket.on('error', drop).on('close', () => this.sockets.delete(socket));
    }
    this.carry(this.up, phone, far).catch(drop);
    this.carry(this.down, far, phone).catch(drop);
  }
  private async carry(lane: Lane, from: Socket, to: Socket): Promise<void> {
    const arrive = (act: () => void) =>
      setTimeout(() => void Promise.resolve(this.tunnel).then(() => this.left.has(to) || act()), DELAY_MS);
    for await (const data of from as AsyncIterable<Buffer>) {
      for (let at = 0; at < data.length; at += PART) {
        const part = data.subarray(at, at + PART);
        await this.tunnel;
        await lane.leave(part.length);
        // Whoever writes to a connection that the other side has closed meanwhile is told so.
        arrive(() => (to.writable ? to.write(part) : from.resetAndDestroy()));
      }
    }
    arrive(() => to.end());
  }

  /** Nothing arrives any more, though all connections seem open. */
  enterTunnel(): void {
    this.tunnel = new Promise((done) => {
      this.end = done;
    });
  }
  leaveTunnel(): void {
    this.tunnel = undefined;
    this.end();
  }
  /** The phone has other addresses from now on. Its old connections are dead, though neither side has been told. */
  changeNetwork(): void {
    for (const socket of this.sockets) this.left.add(socket);
    this.voices.move();
  }
  /** Whatever the phone asks, a sign-in page answers. */
  enterHotel(): void {
    this.isHeldUp = true;
    for (const socket of this.sockets) socket.destroy();
  }
  signIn(): void {
    this.isHeldUp = false;
  }
  close(): void {
    this.leaveTunnel();
    this.voices.close();
    for (const socket of this.sockets) socket.destroy();
    this.server.close();
  }
}
