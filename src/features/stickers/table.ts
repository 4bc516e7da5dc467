import { ke } from '../../framework';
import type { Sticker } from '../../ui/keyboard/stickers';

export interface StickerItem extends Sticker {
  type: 'gif' | 'SM';
  /** The position in its series, from 1. */
  number: number;
  text: string;
  /** The address of a small version, for pictures from the file host. */
  thumbUri?: string;
}

/** The codes of each series in order; the first letter stands for the series. */
const SERIES = {
  OrangeCatGIF: `
    ccut cpaw cgig csad cpuh ccry ctfl cspr cdlk cwhy cmad csip catv ccis csml cang cidf cnau csnc ccoy cglo cpad ctrm
    cpry cthg cbye cnod cshh cslp chdh ciou cbwk
  `,
  DogGIF: `
    dcut devi dhpy dgig dayt dbet dbwk dcoy ddis dept dfrt dgdn dheh dhug didf dimd diou disp dlct dlic dlsy dmad dmsy
    dnod dolk dpad dpde droe drub druh dshh dsly dswm dtlw dwik dwrg
  `,
  CatGIF: `
    shpy smad scry sfec sshy siou sidf sdlk shlo sbye sbtu stoc snod sshh shug shum slol swhy ssnc scut sroe ssph sgoo
    ssfs ssry scom sthg sslp sgls ssip
  `,
};

/** The captions below large stickers in Chinese, by the last three letters of the code, which describe the action. */
const CAPTIONS: Readonly<Record<string, string>> = {
  ang: '生气',
  atv: '机智',
  ayt: '在吗',
  bet: '打赌',
  btu: '咬你',
  bwk: '崩溃',
  bye: '拜拜',
  cis: '高冷',
  com: '过来',
  coy: '惬意',
  cry: '大哭',
  cut: '呆萌',
  dis: '失望',
  dlk: '嫌弃',
  ept: '好饿',
  evi: '坏笑',
  fec: '花痴',
  frt: '溜了',
  gdn: '晚安',
  gig: '傻笑',
  glo: '郁闷',
  gls: '干杯',
  goo: '真棒',
  hdh: '头晕',
  heh: '呵呵',
  hlo: '你好',
  hpy: '开心',
  hug: '抱抱',
  hum: '哼歌',
  idf: '冷漠',
  imd: '阵亡',
  iou: '破产',
  isp: '观察',
  lct: '嘴馋',
  lic: '舔舔',
  lol: '笑哭',
  lsy: '无聊',
  mad: '抓狂',
  msy: '凌乱',
  nau: '调皮',
  nod: '点头',
  olk: '围观',
  pad: '摸头',
  paw: '爪爪',
  pde: '骄傲',
  pry: '祈祷',
  puh: '生闷气',
  roe: '白眼',
  rub: '蹭蹭',
  ruh: '冲呀',
  sad: '难过',
  sfs: '星星眼',
  shh: '嘘',
  shy: '害羞',
  sip: '喝茶',
  slp: '睡觉',
  sly: '狡猾',
  sml: '微笑',
  snc: '偷笑',
  sph: '无语',
  spr: '惊讶',
  sry: '抱歉',
  swm: '游泳',
  tfl: '感动',
  thg: '思考',
  tlw: '送礼',
  toc: '戳你',
  trm: '发抖',
  why: '为什么',
  wik: '眨眼',
  wrg: '委屈',
};
const OWN_CAPTIONS: Readonly<Record<string, string>> = { dcut: '卖萌', ssip: '瞌睡' };

const codes = Object.values(SERIES).map((series) => series.trim().split(/\s+/));
const describe = (code: string) => ({
  type: 'gif' as const,
  text: OWN_CAPTIONS[code] ?? CAPTIONS[code.slice(1)] ?? '',
  resource: code,
});

/** Texts contain them by name. */
export const SMALL_STICKER_ITEMS: readonly StickerItem[] = codes
  .flat()
  .map((code, index) => ({ ...describe(code), name: `[${code}]`, category: 'small', number: index + 1 }));

type Group = readonly [name: string, stickers: readonly StickerItem[]];

/** They are sent like pictures. */
const ANIMALS = Object.keys(SERIES).map(
  (group, place): Group => [
    group,
    (codes[place] ?? []).map((code, index) => ({ ...describe(code), name: code, category: 'big', number: index + 1 })),
  ],
);

/** Animated by the file host. */
const SIGNS = `partying-face fire face-with-tears-of-joy clapping-hands rocket hundred-points sleeping-face
  sparkling-heart eyes microphone see-no-evil-monkey rainbow waving-hand handshake popcorn`.split(/\s+/);
const signs = (): readonly StickerItem[] =>
  SIGNS.map((name, index) => {
    const address = (side: number) => `${ke.PROJ.fileHost}/custom/reaction/${side}x${side}/${name}.gif`;
    const [uri, thumbUri] = [address(200), address(100)];
    return { name, uri, thumbUri, resource: thumbUri, type: 'SM', category: 'big', number: index + 1, text: '' };
  });
/** In the order of the pickers; can be read only after the file host is known. */
export const bigStickers = (): readonly Group[] => [...ANIMALS, ['HotGIF', signs()]];
