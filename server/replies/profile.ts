import { NEWCOMER_GIFT } from '../../src/data/config/currency';
import { CFG_ID } from '../../src/data/messages';
import { ACCOUNT_PAGES, LOGIN_FACES, PEOPLE } from '../../src/data/requests/accounts';
import { COMMUNITY_PAGES, FILE_PAGES } from '../../src/data/requests/community';
import { GIFT_PAGES } from '../../src/data/requests/gifts';
import { WALLET_PAGES } from '../../src/data/requests/wallet';
import { ownProfile, ownRecord } from '../community/accountRecords';
import { translate } from '../community/phrasebook';
import { offerMedia, removeVoice } from '../community/profileReviews';
import { EVERYBODY } from '../community/reader';
import { inLanguageOf, isRude } from '../community/words';
import { DENIED, found, Refusal, type Router } from '../router';

/** For everybody, and further ones by sex. */
const NAMES = {
  en: {
    all: ['Paper Crane', 'Lemon Tea', 'Small Comet', 'Left Sock', 'Soft Thunder', 'Night Bus'],
    1: ['Mister Noodle', 'Captain Nap', 'King of Crumbs'],
    2: ['Miss Noodle', 'Lady Lantern', 'Queen of Crumbs'],
  },
  zh: {
    all: ['一只云', '晚风', '薄荷糖', '星期八', '小彗星', '纸鹤'],
    1: ['面条先生', '午睡船长', '饼干国王'],
    2: ['面条小姐', '灯笼姑娘', '饼干女王'],
  },
};
const { SENSITIVE_WORD, USER_NOT_EXIST } = CFG_ID.c_msgCode;

/** The users' own profiles, and reports about the app itself. */
export function profile(router: Router): void {
  const { on, reads } = router.community();

  /** One after another: after a repeated name, the press would seem to have done nothing. */
  let given = 0;
  reads(ACCOUNT_PAGES.getUserDefaultNickName, ({ me, body: { sex } }) => {
    const { all, ...bySex } = inLanguageOf(me, NAMES);
    const names = [...(sex === 1 || sex === 2 ? bySex[sex] : []), ...all];
    return names[given++ % names.length] ?? '';
  });
  reads(ACCOUNT_PAGES.checkNickName, ({ body }) => {
    if (isRude(body.nickname)) throw new Refusal(SENSITIVE_WORD);
  });
  router.on(PEOPLE.update, ({ world, me, body }) => {
    const own = ownProfile(me);
    const { nickname, sex, birthday, headImage, signature, background, province, city, userTagIdList } = body;
    if (isRude(nickname) || isRude(signature)) throw new Refusal(SENSITIVE_WORD);
    if (nickname === '' && own.nickname) throw new Refusal(DENIED);
    if (body.needAddGoldCoin && sex && !me.sex) me.wallet.gold += NEWCOMER_GIFT.gold;
    const changes = { nickname, sex: Number(sex) || undefined, birthday, signature, province, city };
    for (const [key, value] of Object.entries(changes)) if (value !== undefined) Object.assign(me, { [key]: value });
    // Users without a nickname get one from their number.
    if (me.sex) own.nickname ||= `Zirvol${me.id}`;
    if (userTagIdList) me.tagIds = userTagIdList.map(Number);
    // A new user's app also sends the avatar that the user has had from the start.
    if (headImage && headImage !== own.headImage) offerMedia(world, me, { headImage });
    if (background) offerMedia(world, me, { background });
    // A recording without an address removes the last one.
    const { voiceUrl, timeLength = 0 } = body.voiceSign ?? {};
    if (voiceUrl) offerMedia(world, me, { voiceSign: { ...body.voiceSign, voiceUrl, timeLength } });
    else if (body.voiceSign) removeVoice(me);
    return { accTot: { data: ownRecord(me) } };
  });
  on(ACCOUNT_PAGES.upDateUserInfo, ({ me, body: { nickname } }) => {
    if (isRude(nickname)) throw new Refusal(SENSITIVE_WORD);
    if (nickname) ownProfile(me).nickname = nickname;
  });
  on(ACCOUNT_PAGES.updateUserBackground, ({ me, body }) => {
    ownProfile(me).background = body.background;
  });
  reads(ACCOUNT_PAGES.getUserInfoByAppId, ({ world, me }) => world.recordFor(me, me));
  reads(ACCOUNT_PAGES.userInfoExt, ({ world, me }) => ({
    postCount: world.posts.all.filter(({ createAccountId }) => createAccountId === me.id).length,
  }));
  reads(ACCOUNT_PAGES.vostaIdUserInfo, ({ world, me, body }) =>
    world.infoFor(me, found(world.whoOf([Number(body.vostaId)])[0], USER_NOT_EXIST)),
  );
  reads(ACCOUNT_PAGES.getUserLocation, ({ me }) => {
    const { city = '上海' } = ownProfile(me);
    const [countryName, cityName] = inLanguageOf(me, {
      en: ['China', translate(city, 'en') ?? city],
      zh: ['中国', city],
    });
    return { countryName, regionName: '', cityName, latitude: 31.2, longitude: 121.5 };
  });
  const { updateUserBuyInfo } = ACCOUNT_PAGES;
  for (const request of [updateUserBuyInfo, GIFT_PAGES.openGiftBag, WALLET_PAGES.getVoiceRoomFirstRecharge]) {
    reads(request, () => ({}));
  }
  reads(GIFT_PAGES.getRewardInfo, ({ me }) => ({ ...me.wallet }));
  reads(GIFT_PAGES.rewardPostList, ({ world, me, body }) =>
    world.gifts
      .giversFor(world.posts.need(body.postId, me).id)
      .map(([id, candyNumber]) => ({ ...world.recordFor(me, id), candyNumber })),
  );

  // Avatars for the list of known accounts on the login page, before any login.
  router.reads.open(LOGIN_FACES, ({ world, body }) =>
    (body.unionIds ?? []).flatMap((unionId) => {
      const { headImage } = world.faceFor(EVERYBODY, Number(unionId.replace('union-', '')));
      return headImage ? { unionId, headImage } : [];
    }),
  );
  router.reads.open(COMMUNITY_PAGES.getSystemTime, ({ world }) => world.now());
  for (const request of [COMMUNITY_PAGES.biInfoUpload, COMMUNITY_PAGES.errorLog, COMMUNITY_PAGES.partyIMLog]) {
    router.open(request, () => ({}));
  }
  router.reads.on(FILE_PAGES.getSignatureUrl, ({ headers, query }) => {
    const file = new URLSearchParams({ fileUrl: query.get('fileUrl') ?? '' });
    return `http://${headers.host}/community/community/filePrivate/aliyun/fileDownLoad?${file}`;
  });
}
