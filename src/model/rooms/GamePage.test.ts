import { beforeEach, expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { GamePage } from './GamePage';

let page: GamePage;
/** The calls that the page has received. */
let heard: { API: string; data: unknown; cbkey: string }[];

beforeEach(() => {
  page = new GamePage();
  heard = [];
  page.webview = { call: (_name, text) => heard.push(JSON.parse(text as string)) };
});

it('returns each answer once, to its request', () => {
  const answers = [vi.fn(), vi.fn()] as const;
  for (const answer of answers) page.notify('selfIn', { isIn: true }, answer);
  const [first, second] = heard;
  page.hear(JSON.stringify({ cbkey: second?.cbkey, err: 100202, code: 1 }));
  page.hear(JSON.stringify({ cbkey: first?.cbkey, code: 0 }));
  page.hear(JSON.stringify({ cbkey: first?.cbkey, code: 0 }));
  expect(answers.map(({ mock }) => mock.calls.map(([error]) => error))).toEqual([[null], [100202]]);
});

it("accepts only messages of the game's page", () => {
  const told = vi.fn();
  page.on('on_player_ready', told);
  const stop = ke.hear({ LOGIN_EXPIRE: told });
  page.hear(JSON.stringify({ API: 'on_player_ready', data: '{"userId":"7","isReady":true}' }));
  page.hear(JSON.stringify({ API: 'LOGIN_EXPIRE', data: '{}' }));
  page.hear('no JSON');
  stop();
  expect(told.mock.calls).toEqual([[{ userId: '7', isReady: true }]]);
});
