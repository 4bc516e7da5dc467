import { Linking } from 'react-native';
import { G, ke } from '../../../framework';
import type { DeploymentKeys } from '../../../host/contract';
import { PLAY_STORE, storePackageByChannel } from '../storePages';

/** Native sides up to these versions can't ask for a review inside the app. */
const WITHOUT_REVIEW = 1_001_002;
const WITHOUT_REVIEW_IOS_CHINA = 1_000_009;

const SEEN = 'isEvaluate';

const address = (name: keyof DeploymentKeys): string => ke.host().deployment.keys[name] ?? '';
const jump = (url: string, packageName: string, onError?: () => void): void =>
  ke.deduzaz.run('jumpToAppStore', { url, packageName }, (error: unknown) => ke.isError(error) && onError?.());

/** The system's review dialog appears only once; after that, or without it, the store's page opens. */
async function reviewOnce(openPage: () => void): Promise<void> {
  if ((await G.LocalStorage.getItem(SEEN)) === '1') return openPage();
  ke.deduzaz.run('evaluate', {}, (error: unknown) => ke.isError(error) && openPage());
  await G.LocalStorage.setItem(SEEN, '1');
}

/** Whether this version offers a way to rate the app. */
export const isRatingPossible = (): boolean => ke.SYS.isIOS || (G.appInfo.appVersionNum ?? 0) > WITHOUT_REVIEW;

/** Lets the user rate the app, in the way that this version and its store allow, if `isRatingPossible`. */
export function rate(): void {
  const { isCN, appVersionNum = 0, packChannelName = '' } = G.appInfo;
  if (ke.SYS.isIOS) {
    const openForm = () => void Linking.openURL(address('appStoreReview'));
    if (appVersionNum <= (isCN ? WITHOUT_REVIEW_IOS_CHINA : WITHOUT_REVIEW)) openForm();
    else void reviewOnce(openForm);
  } else if (!isCN) {
    void reviewOnce(() => jump(address('overseasMarket'), PLAY_STORE));
  } else {
    const channel = packChannelName.split('.').at(-1) ?? '';
    if (channel === 'huawei') return void Linking.openURL(address('chinaDownload'));
    const market = address('chinaMarket');
    jump(market, storePackageByChannel[channel] ?? '', () => jump(market, ''));
  }
  reportAnswer('好评');
}

/** Reports how the user has answered the request for a rating. */
export const reportAnswer = (choice: string): void =>
  G.biCommunity.event('score_invite_handle', { click_type: choice });
