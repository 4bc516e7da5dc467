import { Image } from 'react-native';
import type { Advertisement } from '../../../data/requests/community';
import { G, ke } from '../../../framework';
import { getAppAdv } from '../../../model/rest/services';
import { modal } from '../../../ui/panels/modal';
import { atTheTabs, backAtTheTabs } from './atTheTabs';

const ON_START = 1;
const CIRCLE = 4;
const SHOW_MS = 200;
/** Later, the user is already busy with something else. */
const START_MS = 3000;
const SEEN = 'guide_modal_';

const decide = (): boolean => G.bizInfoCtrl.setData({ adModalIsShow: 1 });

function reportPress({ id, name, contentId, circleId, circleName }: Advertisement): void {
  G.biCommunity.event('click_square_banner', {
    ad_id: id,
    ad_type: '启动弹窗',
    ad_name: name,
    post_id: contentId,
    circle_id: circleId,
    circle_name: circleName,
  });
}

function show(advertisement: Advertisement, seenKey: string, closed: () => void): void {
  modal.show('guide', {
    imgUrl: G.ImagePathUtil.getRealImagePath(advertisement.img),
    name: advertisement.name,
    type: 0,
    onClose() {
      void G.LocalStorage.setItem(seenKey, '1');
      decide();
      closed();
    },
    onClick() {
      modal.close();
      G.onActivityClick?.(undefined, advertisement);
      reportPress(advertisement);
    },
  });
}

/**
 * Shows the advertisement of the start once per user, and waits until it is closed. A copied text may select a
 * particular one. `startedAt` is undefined if the start has already shown something else.
 */
export async function showStartAdvertisement(copied?: string, startedAt = Number.NEGATIVE_INFINITY): Promise<void> {
  G.bizInfoCtrl.setData({ adModalIsShow: 0 });
  const offered = await getAppAdv(copied).catch(ke.regardless(() => []));
  if (!offered?.length) return;
  const advertisement = offered.find(({ type }) => type === ON_START);
  if (!advertisement) return void decide();
  const { showType, circleId = '', id, img } = advertisement;
  const picture = G.ImagePathUtil.getRealImagePath(img);
  if (picture) Image.prefetch(picture).catch(() => {});
  const isLate = performance.now() - startedAt > START_MS;
  const atTabs = () => new Promise<void>(isLate ? backAtTheTabs : atTheTabs);
  if (showType === CIRCLE) {
    await atTabs();
    G.moduleMgr.push('CircleDetail', { param: { circleId } });
  }
  const seenKey = `${SEEN}${G.accCtrl.data.accountId}_${id}`;
  if (await G.LocalStorage.getItem(seenKey)) return void decide();
  await (showType === CIRCLE ? new Promise<void>((opened) => void ke.setTimeout(opened, SHOW_MS)) : atTabs());
  await new Promise<void>((closed) => show(advertisement, seenKey, closed));
}
