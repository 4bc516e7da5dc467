import type { IncomingMessage, ServerResponse } from 'node:http';
import { speakingTo } from './community/reader';
import type { World } from './community/world';
import { addressOf, isFromOtherSite, parseBody, readBody, send, sendJson } from './http';
import { IgnoredFields } from './ignoredFields';
import { REPLIES } from './replies';
import {
  type Account,
  BANNED_USER_LOGIN,
  type Call,
  ENVELOPES,
  NEED_LOGIN,
  NOTHING_STORED,
  Refusal,
  type Role,
  Router,
} from './router';
import { validated } from './validation';

type Headers = Readonly<Record<string, string | undefined>>;

/** Answers the app's requests for data, with one of the replies. */
export class RequestHandler {
  readonly ignoredFields = new IgnoredFields();
  private readonly router: Router;

  constructor(
    private readonly world: World,
    private readonly log: (line: string) => void,
    /** Makes unknown paths fail, so that tests detect missing replies. */
    private readonly isStrict: boolean,
  ) {
    this.router = new Router(world.remembered);
    for (const reply of REPLIES) reply(this.router);
  }

  knows(role: Role, path: string): boolean {
    return !!this.router.find(role, path);
  }
  /** Whether the request needn't wait until everything is stored. */
  onlyReads(server: string, path: string): boolean {
    return this.router.find(server, path)?.effect === 'reads';
  }

  /** The user whose phone has sent the request; without one, only some requests are answered. */
  private callerOf({ token, lang, packagechannelname }: Headers, isOpen?: boolean): Account | undefined {
    const { logins } = this.world;
    const me = logins.whoHas(token, 'community');
    if (!isOpen && !me) throw new Refusal(logins.whoHas(token, 'shutOut') ? BANNED_USER_LOGIN : NEED_LOGIN);
    // Requests to the gateway always say "en"; only those with a channel name contain the user's language.
    if (me) me.lang = logins.languageOf(token, packagechannelname && lang) ?? me.lang;
    return me;
  }

  async answer(role: Role, path: string, url: URL, request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { world } = this;
    const route = this.router.find(role, path);
    const envelope = ENVELOPES[role];
    if (!route) {
      this.log(`Nothing answers ${request.method} /${role}${path} yet`);
      if (this.isStrict) return send(response, 501, 'text/plain', `nothing answers ${path}`);
      return sendJson(response, envelope.yes({}));
    }
    // Any website could register accounts, guess passwords or upload files through the browser of somebody who visits it.
    if (route.isOpen && isFromOtherSite(request)) return send(response, 403, 'text/plain', 'Only for the app');
    try {
      const type = request.headers['content-type'] ?? '';
      const raw = await readBody(request, type.startsWith('multipart/') ? 'picture' : 'words');
      const said = await parseBody(raw, type);
      const body = validated(said, (field) => this.ignoredFields.noteRead(path, field));
      const headers = request.headers as Headers;
      const me = this.callerOf(headers, route.isOpen);
      if (!world.canStore() && route.effect === 'changes') throw new Refusal(NOTHING_STORED);
      const { method } = request;
      const address = addressOf(request);
      const query = url.searchParams;
      const call = { world, path, method, body, query, headers, address, me: me as Account } as Call<never>;
      const { onceId } = body as { onceId?: unknown };
      const isReading = route.effect === 'reads';
      await speakingTo(me ?? headers, async () => {
        const run = async () => {
          const data = await route.run(call);
          return { data, asOf: world.nextVersion() };
        };
        const { data, asOf } = await (me && onceId && !isReading ? world.onceOnly.run(me.id, onceId, run) : run());
        this.ignoredFields.noteSent(path, said);
        if (!isReading) world.changes.lookAfter(me);
        sendJson(response, envelope.yes(data, asOf));
      });
    } catch (error) {
      if (error instanceof Refusal) return sendJson(response, envelope.no(error));
      throw error;
    }
  }
}
