import { RANKING } from '../../data/config/rankings';
import { CFG_ID } from '../../data/messages';
import type { RecordOf } from '../../data/records';
import { G, ke } from '../../framework';
import { withRanking } from '../community/withRanking';

export type Banner = RecordOf<'IAdInfo'>;
type Fields = Readonly<Record<string, unknown>>;

function activityAddress({ gameActivityUrl, gameActivityId = '' }: Banner, currentRoomId: string | number): string {
  const query = new URLSearchParams({
    token: G.acInfo.token ?? '',
    activityId: String(gameActivityId),
    lang: G.sdkCfg.appConfigData?.rnLang ?? '',
    currentRoomId: String(currentRoomId),
  });
  return `${gameActivityUrl}?${query}`;
}

const ACTIVITY_PAGES = ['ListActivityTemplate', 'GraphicActivityTemplate'] as const;

function openActivity({ listActivityType = 0, listActivityId }: Banner): void {
  const { partyInfoCtrl } = G;
  const query = { activeType: listActivityType, activeId: listActivityId };
  const open = () => {
    const activity = partyInfoCtrl.data;
    if (!activity.id) return void ke.MSG.show(CFG_ID.c_msgCode.EXCHANGE_BATCH_TINE_ERR);
    const page = ACTIVITY_PAGES[listActivityType];
    if (!page) return;
    const pictures = (activity.pictureConfig ?? []).map(
      ({ position = '', imageUrl }) => [position, `${ke.PROJ.fileHost}/${imageUrl}`] as const,
    );
    const pictureConfigObj = Object.fromEntries(pictures);
    const param = {
      listActivityType,
      listActivityId,
      colorConfig: ke.fromJson<Fields>(activity.colorConfig) ?? {},
      pictureConfigObj,
      tabBg: pictureConfigObj.leftTab,
      activityTitle: activity.title ?? '',
    };
    G.moduleMgr.push(page, { param });
  };
  ke.waitToSee<void>((...answered) => partyInfoCtrl.getActivePartyDetail(query, ...answered), open);
}

/** The destination of a banner, by its `showType`. */
const TARGETS: Readonly<Record<number, (banner: Banner, currentRoomId: string | number) => void>> = {
  0({ appView }) {
    const view = appView && ke.fromJson<Fields>(appView);
    if (!view || typeof view.routeName !== 'string') return;
    G.moduleMgr.open(view.isMain ? 'navigate' : 'push', view.routeName, { param: view });
  },
  2: ({ contentId }) => G.moduleMgr.push('PostDetail', { param: { data: { id: contentId } } }),
  3: ({ url, name: title }) => G.moduleMgr.push('CommonWebView', { param: { url, title } }),
  4: ({ circleId = '' }) => G.moduleMgr.push('CircleDetail', { param: { circleId } }),
  5: (banner, currentRoomId) =>
    G.moduleMgr.push('CommonWebView', {
      param: {
        url: activityAddress(banner, currentRoomId),
        title: banner.name,
        isNewActivity: true,
      },
    }),
  6: () =>
    withRanking({ type: RANKING.popularity }, () =>
      G.moduleMgr.navigate('GiftStarList', {
        param: { type: RANKING.popularity, listType: 1, listDateType: 2, page_from: 1 },
      }),
    ),
  7: ({ roomId }) => roomId && G.enterParty?.(roomId),
  8: () => G.moduleMgr.push('RankingPartyList'),
  9: ({ gambitId = '' }) => G.moduleMgr.push('TopicDetail', { param: { gambitId } }),
  10: openActivity,
};

/** Opens a banner's destination, if it has one. */
export function openBanner(banner: Banner, currentRoomId: string | number = ''): void {
  TARGETS[banner.showType ?? -1]?.(banner, currentRoomId);
}
