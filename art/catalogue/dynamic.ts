import { PARTY_TYPES } from '../../src/data/config/parties';

/**
 * The pictures and animations that the content tables refer to by path, in groups. A key without extension is a PNG;
 * "10001-10005" stands for a range of numbers, written with five digits.
 */
interface DynamicGroup {
  png?: string;
  jpg?: string;
  gif?: string;
  pag?: string;
  mp3?: string;
  /** Animations that also exist as single frames, with their frame count. */
  frames?: Readonly<Record<string, number>>;
}

const WEB_GAME = {
  png: 'home_entrance join prepare prepare_cancle quit start start_extrance switch_extrance',
  jpg: 'bg',
};
const GAME_FOLDERS = Object.values(PARTY_TYPES.rows).flatMap(({ webGameUiLocation }) => webGameUiLocation || []);

const SHORT_RING = '20004 20006 20007 20009 20011 20014 20017 20018 22024 22025';
const LONG_RING = '20008';
const RINGS = `20004-20011 20014 20017-20020 22003-22005 22007-22011 22013-22019 22022 22024 22025 22028-22030`;

export function expand(keys = ''): string[] {
  return keys
    .split(/\s+/)
    .filter(Boolean)
    .flatMap((item) => {
      const run = /^(\d{5})-(\d{5})$/.exec(item);
      if (!run) return [item];
      const [from, to] = [Number(run[1]), Number(run[2])];
      return Array.from({ length: to - from + 1 }, (_, index) => String(from + index).padStart(5, '0'));
    });
}

const counts = (keys: string, count: number) => Object.fromEntries(expand(keys).map((key) => [key, count]));

export const DYNAMIC: Readonly<Record<string, DynamicGroup>> = {
  'dy/animation/avatar': {
    png: '20001-20020 22001-22031',
    pag: RINGS,
    frames: { ...counts(RINGS, 20), ...counts(SHORT_RING, 18), ...counts(LONG_RING, 32), '22019': 21 },
  },
  'dy/animation/gift': {
    png: '00030 01014-01016 03005 10001-10062 18001-18007 19001 19002 30003 30021',
    pag: `00030 01014-01016 10001-10022 10026-10033 10035 10038 10039 10041-10047 10049 10051-10053 10055-10062
      18003-18007`,
  },
  'dy/animation/gift/pagsmall': {
    pag: '10016 10017 10022 10030 10032 10035 10047 10049 10051 10053 10056 10057 10059 10061 10062 18005-18007',
  },
  // What the local community's file server sends as stickers, and puts on its signs.
  reaction: {
    gif: `partying-face fire face-with-tears-of-joy clapping-hands rocket hundred-points sleeping-face sparkling-heart eyes
      microphone see-no-evil-monkey rainbow waving-hand handshake popcorn`,
    png: 'microphone megaphone party-popper compass shield red-paper-lantern trophy tear-off-calendar',
  },
  'dy/animation/guard': { pag: '30001', frames: { '30001': 10 } },
  'dy/animation/home': {
    pag: `home_guangquan home_guidedclicks home_heartbeat home_matching home_online home_radar home_success home_xindian
      star_bg star_emit star_fail star_success`,
  },
  'dy/animation/homepage': { pag: '40001-40003 hp_online', frames: { '40001': 10, '40002': 10, '40003': 20 } },
  'dy/animation/intimacy': {
    pag: ['hexagon', 'intimacy', 'love']
      .flatMap((kind) => [20, 45, 65, 90, 99].map((step) => `${kind}_${step}`))
      .join(' '),
  },
  'dy/animation/loading': { pag: 'common_clearing common_loading loading' },
  'dy/animation/message': { pag: 'message_voice' },
  'dy/animation/party': {
    pag: `10001-10005 10020 10021 10030 home_online party_cq party_dice party_gift party_message party_online
      party_songdownload party_sonic`,
    frames: { ...counts('10001-10005 10020 10030', 12), '10021': 18, party_online: 12 },
  },
  'dy/animation/party_bg': { jpg: '50032 50033 50035', pag: '50032' },
  'dy/animation/party_bg/s_bg': { jpg: '50032 50033 50035' },
  'dy/shop/party_bg': {
    jpg: '50031 50034 51001-51013 51015-51017',
    pag: '50031 50034 51001-51005 51010 51014',
  },
  'dy/shop/party_bg/s_bg': { jpg: '50031 50034 51001-51017' },
  'dy/animation/party_new': {
    pag: `party_bestie party_brother party_confidant party_cp party_customize party_friends party_game party_ktv
      party_loading party_music party_radio`,
  },
  'dy/animation/recharge': { pag: '20001' },
  'dy/animation/tabbar': {
    png: 'tab_party',
    pag: 'find home message mine party tab_party tab_party_2',
    frames: { tab_party: 17, tab_party_2: 21 },
  },
  'dy/exchange': { png: '10001-10008' },
  'dy/expand_bg': { png: '10001-10005' },
  'dy/item': { png: '00001-00004 00010 00012 00030 00050 01014-01016 03001-03020' },
  'dy/lb': {
    png: '20010 20012 20020 20022 20030 20032 20040 20042 20050 20052',
    pag: '20011 20021 20031 20041 20051',
    frames: counts('20011 20021 20031 20041 20051', 20),
  },
  'dy/lv': { png: '00001-00010' },
  'dy/star_music': {
    mp3: 'star_music_bgm star_music_btn star_music_emission star_music_extract_fail star_music_extract_succ',
  },
  'dy/task': { png: '00003-00005 00008-00018 10001 10002 10006-10015' },
  'dy/vostaness_lv': { png: '00000-00012' },
  'dy/vostaness_lv/n_vostaness': { png: '00001-00012' },
  'dy/wealth_lv': { png: '00000-00012' },
  'dy/wealth_lv/n_wealth': { png: '00001-00012' },
  'dy/wealth_lv/s_wealth': { png: '00001-00012' },
  ...Object.fromEntries(GAME_FOLDERS.map((folder) => [`dy/web_game/${folder}`, WEB_GAME])),
  'dy/web_game/ltjy': { png: 'start_extrance switch_extrance' },
};
