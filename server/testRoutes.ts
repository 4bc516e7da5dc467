import type { IncomingMessage, ServerResponse } from 'node:http';
import type { World } from './community/world';
import { readJson, send, sendJson } from './http';
import type { Notices } from './sockets/notices';
import { DESK_PAGE, enterPage, MESSAGES_PAGE } from './testPages';

/** Routes for tests only: the latest verification codes, and ways to cause failures. */
export function serveTest(
  path: string,
  query: URLSearchParams,
  request: IncomingMessage,
  response: ServerResponse,
  { world, notices }: { world: World; notices: Notices },
): void {
  const phone = query.get('phone') ?? '';
  const account = world.findByPhone(phone);
  switch (path) {
    case '/desk':
      return send(response, 200, 'text/html; charset=utf-8', DESK_PAGE);
    case '/phone':
      return send(response, 200, 'text/html; charset=utf-8', MESSAGES_PAGE);
    case '/sms':
      return sendJson(response, world.codes.inbox);
    case '/code':
      return sendJson(response, { code: world.codes.last(phone) });
    case '/picture':
      return sendJson(response, { answer: world.codes.lastCaptchaAnswer(phone) });
    case '/shop': {
      const order = query.get('order') ?? '';
      return sendJson(response, world.orders.get(order) ? { receipt: world.prove(order, 0) } : {});
    }
    case '/session':
      return sendJson(response, { token: account && world.logins.start(account, 'account') });
    case '/known':
      return sendJson(response, world.known());
    case '/enter':
      if (!account) return send(response, 404, 'text/plain', 'Nobody has that number');
      return send(response, 200, 'text/html; charset=utf-8', enterPage(world.logins.start(account, 'account')));
    case '/expire':
      if (account) world.logins.endAll(account);
      return sendJson(response, { expired: !!account });
    case '/notice':
      if (account) notices.tell(account.id, readJson(query.get('data') ?? '{}') as object);
      return sendJson(response, { told: !!account });
    case '/sms/live': {
      response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' });
      response.write('\n');
      const stop = world.codes.onSent((sms) => response.write(`data: ${JSON.stringify(sms)}\n\n`));
      request.on('close', stop);
      return;
    }
    default:
      return send(response, 404, 'text/plain', 'There is no such test route');
  }
}
