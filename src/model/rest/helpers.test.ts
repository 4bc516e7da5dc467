import { beforeEach, describe, expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { BiCommunity } from './biCommunity';
import { ImagePathUtil } from './ImagePathUtil';
import { NetInfoUtil } from './NetInfoUtil';
import { isOnOwnHost } from './ownHosts';
import * as StringUtil from './StringUtil';

const run = vi.fn((_name: string, _data?: object | null, done?: ke.Done) => done?.());
const settings = { data: { autoPlayFlag: 1 } };
const phone = { isCN: true };
beforeEach(() => {
  run.mockClear();
  phone.isCN = true;
  ke.setHost({
    launch: { platform: 'ios' },
    deployment: { keys: { formerFileHost: 'old.test' } },
    on: () => {},
    request: async () => ({ platform: 'iPhone', memoryState: '4G' }),
  } as never);
  Object.assign(ke.PROJ, { host: 'api.test', fileHost: 'https://files.test', cdnUrl: 'https://cdn.vimbo.test' });
  fillG({
    httpScheme: 'https',
    globalSysVersion: '13.5',
    appInfo: phone,
    settingInfoCtrl: settings,
    sdkCfg: { appConfigData: {} },
    accCtrl: { data: { vostaId: '77', roleVipList: [{ groupId: 16, vipLevel: 3 }] } },
    sdk: { run, report_roleLogin: () => {}, report_roleCreate: () => {} },
  });
});

describe('paths of media', () => {
  it.each([
    ['custom/a/300x400/b.jpg', 'https://files.test/custom/a/300x400/b.jpg'],
    ['https://old.test/a.jpg', 'https://files.test/a.jpg'],
    ['https://else.test/a.jpg', 'https://else.test/a.jpg'],
    ['/x/headImage/a.jpg', '/x/headImage/a.jpg'],
    [
      '/chatImage/a&token=b.jpg',
      'https://api.test/community/filePrivate/aliyun/fileDownLoad?fileUrl=/chatImage/a%26token%3Db.jpg&dumpThumbnail=1',
    ],
    ['custom/../../test/sms/live?1', undefined],
    ['custom/%2e%2E/a', undefined],
    ['custom/.\t./a', undefined],
    ['custom/a..b/c...jpg', 'https://files.test/custom/a..b/c...jpg'],
    ['', undefined],
  ])('%j is at %j', (path, url) => expect(ImagePathUtil.getRealImagePath(path)).toBe(url));

  it.each([
    ['custom/a.jpg', true],
    ['https://files.test/a.jpg', true],
    ['http://old.test/a.jpg', true],
    ['https://img.vimbo.test/resource/ui/a.png', true],
    ['https://else.test/a.jpg', false],
    ['//else.test/files.test', false],
    ['https://files.test@else.test/a.jpg', false],
    ['\thttps:\\\\else.test/a.jpg', false],
    ['ht\ttps://else.test/headImage/a.jpg', false],
    ['/\n/else.test/headImage/a.jpg', false],
    ['\u0001//else.test/headImage/a.jpg', false],
    ['https:/else.test/a.jpg', false],
    ['https:else.test/a.jpg', false],
  ])('%j is a picture of the community: %j', (address, isOwn) => expect(isOnOwnHost(address)).toBe(isOwn));

  it('old phones outside China get pictures in a format that they support', () => {
    phone.isCN = false;
    expect(ImagePathUtil.getRealImagePath('picture_webp/x.webp')).toBe('https://files.test/picture_src/x.jpg');
  });

  it("the large version of a private picture has the same path without the thumbnail's part", () => {
    const small = 'https://h/f?fileUrl=/chatImage/n=1.jpg&dumpThumbnail=1';
    expect(ImagePathUtil.getRealBigChat(small)).toBe('https://h/f?fileUrl=/chatImage/n=1.jpg&dumpThumbnail=0');
  });

  it('only small GIFs are animated in lists', () => {
    const forms = ['gif', 'jpg'].map((type) => StringUtil.getThumbnailPhoto(`/custom/300x400/a.${type}`));
    expect(forms).toEqual([
      '/custom/300x400/a.gif?x-oss-process=image/format,gif/quality,q_80',
      '/custom/300x400/a.jpg?x-oss-process=image/quality,q_80',
    ]);
    expect(['a/300x400/b', 'a/0x400/b'].map((url) => StringUtil.getSizeFromImgUrl(url)?.width)).toEqual([300, 150]);
  });
});

it("videos start automatically depending on the user's setting", () => {
  const plays = (autoPlayFlag: number, type: string) => {
    settings.data.autoPlayFlag = autoPlayFlag;
    NetInfoUtil.setNetSate({ type });
    return NetInfoUtil.autoPlay;
  };
  expect([plays(1, 'wifi'), plays(1, '4g'), plays(0, 'none'), plays(2, 'wifi')]).toEqual([true, false, true, false]);
  NetInfoUtil.setNetSate({ type: 'wifi' });
});

it('says that connections are dead when the phone goes from one network to another', () => {
  const told = vi.fn();
  const stop = ke.hear({ OTHER_NETWORK: told });
  const counts = ['wifi', '4g', '5g', 'none', 'wifi'].map((type) => {
    NetInfoUtil.follow({ type });
    return told.mock.calls.length;
  });
  stop();
  expect(counts).toEqual([0, 1, 1, 1, 1]);
});

describe('reports to the statistics', () => {
  const reports = new BiCommunity();
  /** Events wait for an idle moment, but only while the app is in the foreground. */
  const sent = () => {
    ke.send('APP_STATE_FRONT', false);
    return run.mock.calls.filter(([name]) => name === 'sendBI').map(([, data]) => data);
  };

  it("contain the user and phone; the caller's values win", async () => {
    reports.loginInit({ accountId: 5, nickname: 'Ann', birthday: '2001/05/20', registerTime: 60 }, { gameId: '1' }, {});
    await new Promise((done) => setTimeout(done));
    reports.event('refresh', { refresh_module: 'home' });
    reports.event('rename', { _nickname: 'New' });
    expect(sent()).toMatchObject([
      { event: 'account_login', _account_id: '77', _os: 'iPhone' },
      { event: 'refresh', refresh_module: 'home', _nickname: 'Ann', _account_id: 5, _os: 'iPhone', tqrlb_vip: 3 },
      { event: 'rename', _nickname: 'New', _signup_time: 60, _age: new Date().getFullYear() - 2001 },
    ]);
  });

  it('tell nothing about a user after their login has ended', async () => {
    reports.loginInit({ accountId: 5, nickname: 'Ann', phone: '138' }, {}, {});
    await new Promise((done) => setTimeout(done));
    sent();
    ke.send('initGMgr', {} as never);
    reports.event('loginpage_click');
    const [data] = sent().slice(-1);
    expect(data).toMatchObject({ event: 'loginpage_click' });
    expect(JSON.stringify(data)).not.toMatch(/Ann|138/);
  });

  it('greet a new user once, and everybody once a day', () => {
    vi.useFakeTimers();
    reports.loginInit({ accountId: 5, isFirstLogin: 1 }, {}, {});
    ke.send('SEND_BI_LOGIN');
    vi.advanceTimersByTime(86_400_000);
    ke.send('SEND_BI_LOGIN');
    ke.send('SEND_BI_LOGIN');
    expect(sent().map((data) => ke.OBJ.getValue(data, 'event'))).toEqual([
      'account_create',
      'account_login',
      'account_login',
    ]);
    vi.useRealTimers();
  });
});
