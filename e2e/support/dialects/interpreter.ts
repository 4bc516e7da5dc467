import type { IncomingMessage, OutgoingHttpHeaders, ServerResponse } from 'node:http';
import type { WebSocket } from 'ws';
import type { createCommunity } from '../../../server';
import type { Connection } from '../../../server/sockets/connection';
import { decode, encode } from '../../../server/sockets/payload';
import type { Dialect, Frame } from '.';
import { eachRecord, type Plain } from './records';

/** Requests of the app; pages, pictures and the journeys' own requests are answered as they are. */
const ASKED = /^\/(community|account|sdk)\//;
/** The publishing platform, whose answers contain no records. */
const OF_PLATFORM = '/community/user/user/sdk/';
const IN_PARTY = /^2:/;
const JSON_TEXT = /^[{[]/;

/** Whether the answer contains records: only the client of the other requests names its channel. */
const hasRecords = ({ url = '', headers }: IncomingMessage): boolean =>
  url.startsWith('/community/') && !url.startsWith(OF_PLATFORM) && !('packagechannelname' in headers);

/** Stands between the community and all phones, and says everything in these dialects. */
export function speak(community: ReturnType<typeof createCommunity>, dialects: readonly Dialect[]): void {
  if (!dialects.length) return;
  /** `type` is the record that the data is. */
  function translated(given: Frame, type: string): Frame | undefined {
    let frame: Frame | undefined = given;
    for (const { record, value, frame: change } of dialects) {
      frame = change ? change(frame) : frame;
      if (!frame) return undefined;
      if (value) frame = JSON.parse(JSON.stringify(frame, value)) as Frame;
      if (record && type) frame = { ...frame, data: eachRecord(frame.data, type, record) };
    }
    return frame;
  }
  const answer = (text: string, type: string) => JSON.stringify(translated(JSON.parse(text), type));

  /** Notices contain records only if that is all they are about. */
  function notice(text: string): string | undefined {
    const frame = JSON.parse(text) as Frame;
    const { code, data } = (frame.data ?? {}) as Plain;
    const inner = code === 'syncDataToClient' ? translated({ data }, 'ISyncData') : { data };
    const outer = translated({ ...frame, data: { ...(frame.data as Plain), ...inner } }, '');
    return outer && JSON.stringify(outer);
  }
  /** Messages: those between two users are passed on as their phones have written them. */
  function pack(text: string): string | undefined {
    const frame = JSON.parse(text) as Frame & { id?: string };
    const isWritten = frame.id && !IN_PARTY.test(frame.id);
    if (typeof frame.data !== 'string' || isWritten) return text;
    const said = translated({ data: decode(frame.data) }, '');
    if (!said) return undefined;
    const { contents } = said.data as { contents?: { type: string; value: string }[] };
    const inside = contents?.map(({ type, value }) => ({ type, value: answer(value, '') }));
    return JSON.stringify({
      ...frame,
      data: encode({ ...(said.data as object), ...(inside && { contents: inside }) }),
    });
  }

  for (const { prepare } of dialects) prepare?.(community.world);
  const handle = community.handle.bind(community);
  community.handle = (request: IncomingMessage, response: ServerResponse) => {
    if (ASKED.test(request.url ?? '')) {
      // Packed answers couldn't be read here, and others get another length.
      delete request.headers['accept-encoding'];
      const begin = response.writeHead.bind(response) as (status: number, headers: object) => ServerResponse;
      response.writeHead = ((status: number, { 'content-length': _length, ...headers }: OutgoingHttpHeaders) =>
        begin(status, headers)) as typeof response.writeHead;
      const end = response.end.bind(response) as (...rest: unknown[]) => ServerResponse;
      response.end = ((said: unknown, ...rest: unknown[]) => {
        const isJson = typeof said === 'string' && JSON_TEXT.test(said);
        return end(isJson ? answer(said, hasRecords(request) ? 'ISyncData' : '') : said, ...rest);
      }) as typeof response.end;
    }
    return handle(request, response);
  };
  for (const [role, say] of [
    [community.notices, notice],
    [community.im, pack],
  ] as const) {
    const accept = role.accept.bind(role) as (socket: WebSocket) => Connection;
    role.accept = (socket: WebSocket) => {
      const send = socket.send.bind(socket) as (text: string) => void;
      socket.send = (text: unknown) => {
        const said = say(String(text));
        if (said) send(said);
      };
      return accept(socket);
    };
  }
}
