import { beforeEach, expect, it, vi } from 'vitest';
import { registerTables } from '../../data/tables';
import { G, ke } from '../../framework';
import { UserAcquisitionUtil } from '../../model/account/UserAcquisitionUtil';
import { TestLogin } from '../../model/testing';
import { Completion } from './completion/Completion';
import { publishUploaded } from './ownPicture';
import { TagChoice, type TagState } from './tags/TagChoice';

let login: TestLogin;
let went: string[];
registerTables();
const told = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });

beforeEach(() => {
  login = new TestLogin();
  went = [];
  told.mockClear();
  ke.PROJ.fileHost = 'http://files';
  Object.assign(UserAcquisitionUtil, {
    isGameUserAcquisition: () => false,
    isCommunityUserAcquisition: () => false,
    getResourceAssortIdAndFissionTypeId: async () => ({ resourceAssortId: 'official' }),
  });
  Object.assign(G, {
    LocalStorage: { setItem: async () => {} },
    NativeUtil: { closePage: () => {} },
    biCommunity: { event: () => {} },
    moduleMgr: { push: (name: string) => went.push(name), goBack: () => went.push('back') },
  });
});

const PATH = '/user/info/update/common/new';
const sent = () => login.asked.filter(([path]) => path === PATH).map(([, fields]) => fields);

it.each([
  ['keeps what the user typed, without the blanks around it', '  Mia ', 'Mia'],
  ['leaves the name alone when only blanks were typed', '   ', undefined],
])('%s', async (_name, typed, nickname) => {
  login.receive({ accTot: { data: { id: 7, nickname: 'Zirvol_123', headImage: 'http://files/a/made-up.png' } } });
  const page = new Completion();
  expect(page.state.data.nickname).toBe('');
  page.type(typed);
  page.chooseSex(2);
  page.chooseBirthday(new Date(2004, 1, 9));
  await page.submit();
  const fields = { sex: 2, birthday: '2004/02/09', isEdited: 1, headImage: 'a/made-up.png', accountId: 7 };
  expect(sent()).toEqual([expect.objectContaining(fields)]);
  expect([sent()[0]?.nickname, went]).toEqual([nickname, ['UserTagEdit']]);
});

it('keeps the page open when the server is unavailable', async () => {
  login.answer = () => ({ code: ke.NO_ANSWER });
  const page = new Completion();
  page.chooseSex(1);
  await page.submit();
  expect([went, page.state.data.sex]).toEqual([[], 1]);
});

it.each([
  ['publishes a new picture once it is uploaded', false],
  ['publishes no picture after the user has gone back from the wait', true],
])('%s', async (_what, hasGoneBack) => {
  const publish = vi.fn();
  const upload = new Promise<string>((resolve) => setTimeout(() => resolve('a/me.jpg')));
  publishUploaded(upload, publish);
  if (hasGoneBack) ke.loading.giveUp();
  await upload;
  await new Promise((done) => setTimeout(done));
  expect(publish.mock.calls).toEqual(hasGoneBack ? [] : [['a/me.jpg']]);
});

const tag = (id: number) => ({ id, tagName: `tag ${id}`, status: 1 });
function choose(tags: number[], biSource = 'profile') {
  const state = new ke.Emitter<TagState>();
  state.setData({ tagList: tags.map(tag), tagListArr: [] });
  return new TagChoice(state, biSource);
}

it('allows 15 tags at most, and removes one at a second press', () => {
  const choice = choose(Array.from({ length: 14 }, (_, id) => id));
  choice.toggle(tag(20));
  choice.toggle(tag(21));
  expect([choice.chosen.length, told.mock.lastCall?.[0]]).toEqual([15, 4079]);
  choice.toggle(tag(20));
  expect([choice.chosen.length, choice.hasChanged]).toEqual([14, false]);
});

it('reports success after the tags were saved, and stays open after a failure', () => {
  const choice = choose([1]);
  choice.toggle(tag(2));
  login.answer = () => ({ code: 4001 });
  choice.save();
  expect(went).toEqual([]);
  login.answer = () => ({});
  choice.save();
  expect([sent()[1]?.userTagIdList, told.mock.lastCall?.[0], went]).toEqual([[1, 2], 4036, ['back']]);
});
