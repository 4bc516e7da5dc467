import type { IncomingMessage, ServerResponse } from 'node:http';
import type { World } from './community/world';
import { isFromOtherSite, readJson, send, sendJson } from './http';
import type { Notices } from './sockets/notices';
import { DESK_PAGE, enterPage, MESSAGES_PAGE } from './testPages';

/**
 * The desk's second phone has a host name of its own, so its frame counts as another website. Other pages that were opened
 * from here may lead back with the same referer.
 */
function isFromDesk({ headers }: IncomingMessage): boolean {
  const { referer = '', host = '' } = headers;
  if (headers['sec-fetch-dest'] !== 'iframe') return false;
  const desk = URL.canParse(referer) ? new URL(referer) : undefined;
  return (
    /^(b\.localhost|localhost|127\.0\.0\.1)$/.test(desk?.hostname ?? '') && desk?.port === (host.split(':')[1] ?? '')
  );
}

/** Routes for tests only: the latest verification codes, and ways to cause failures. */
export function serveTest(
  path: string,
  query: URLSearchParams,
  request: IncomingMessage,
  response: ServerResponse,
  { world, notices }: { world: World; notices: Notices },
): void {
  // Any page could log the user out with a picture of that address.
  if (isFromOtherSite(request) && !isFromDesk(request))
    return send(response, 403, 'text/plain', 'Only for this machine');
  const isChange = request.method === 'POST';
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
      const order = world.orders.get(query.get('order') ?? '');
      if (!order) return sendJson(response, {});
      const { no, name, money, currency } = order;
      return sendJson(response, isChange ? { receipt: world.prove(no, 0) } : { name, money, currency });
    }
    case '/session':
      return sendJson(response, { token: account && world.logins.start(account, 'account') });
    case '/known':
      return sendJson(response, world.known());
    case '/enter':
      if (!account) return send(response, 404, 'text/plain', 'Nobody has that number');
      return send(response, 200, 'text/html; charset=utf-8', enterPage(world.logins.start(account, 'account')));
    case '/expire':
      if (!isChange) break;
      if (account) world.logins.endAll(account);
      return sendJson(response, { expired: !!account });
    case '/notice':
      if (!isChange) break;
      if (account) notices.tell(account.id, readJson(query.get('data') ?? '{}') as object);
      return sendJson(response, { told: !!account });
    case '/sms/live': {
      response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' });
      response.write('\n');
      const stop = world.codes.onSent((sms) => response.write(`data: ${JSON.stringify(sms)}\n\n`));
      request.on('close', stop);
      return;
    }
  }
  send(response, 404, 'text/plain', 'There is no such test route');
}
