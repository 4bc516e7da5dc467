/** Folders whose names differ from their group's. */
const FOLDERS: Readonly<Record<string, string>> = {
  gift_pagsmall: 'dy/animation/gift/pagsmall',
  lb: 'dy/lb',
  shop_party_bg: 'dy/shop/party_bg',
};

const FILES: Readonly<Record<string, string>> = {
  avatar:
    '20004 20005 20006 20007 20008 20009 20010 20011 20014 20017 20018 20019 22003 22004 22005 22007 22008 22009 ' +
    '22010 22011 22013 22014 22015 22016 22017 22018 22019 22022 22024 22025',
  gift:
    '00030 01014 01015 01016 10001 10002 10003 10004 10005 10006 10007 10008 10009 10010 10011 10012 10013 10014 ' +
    '10015 10016 10017 10018 10019 10020 10021 10022 10026 10027 10028 10029 10030 10031 10032 10033 10035 10038 ' +
    '10039 10041 10042 10043 10044 10045 10046 10047 10049 10051 10052 10053 10055 10056 18003 18004 18005 18006 ' +
    '18007',
  gift_pagsmall: '10016 10012 10022 10030 10032 10035 10047 10049 10051 10056 18005 18006 18007',
  guard: '30001',
  home:
    'home_guangquan home_guidedclicks home_heartbeat home_matching home_online home_radar home_success ' +
    'home_xindian star_bg star_emit star_fail star_success',
  homepage: '40001 40002 40003 hp_online',
  loading: 'common_clearing common_loading loading',
  message: 'message_voice',
  party:
    '10001 10002 10003 10004 10005 10020 10030 home_online party_cq party_dice party_gift party_message ' +
    'party_online party_songdownload party_sonic',
  party_bg: '50032',
  party_new: 'party_customize party_friends party_game party_ktv party_loading party_music party_radio',
  recharge: '20001',
  tabbar: 'find home message mine party tab_party_2 tab_party',
  lb: '20011 20021 20031 20041 20051',
  shop_party_bg: '50031 50034 51001 51002 51003 51004 51005 51010 51014',
};

type Group = Readonly<Record<string, { path: string }>>;

/** The app's animations by group and name; numbers without a leading zero come first in their group. */
export const pagAnimationPaths: Readonly<Record<string, Group>> = Object.fromEntries(
  Object.entries(FILES).map(([group, names]) => {
    const folder = FOLDERS[group] ?? `dy/animation/${group}`;
    return [group, Object.fromEntries(names.split(' ').map((name) => [name, { path: `${folder}/${name}.pag` }]))];
  }),
);

export const animationPaths = (): string[] =>
  Object.values(pagAnimationPaths).flatMap((group) => Object.values(group).map(({ path }) => path));
