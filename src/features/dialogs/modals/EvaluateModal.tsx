import { type ReactNode, useEffect, useState } from 'react';
import { Linking } from 'react-native';
import { G, ke } from '../../../framework';
import { Image, ImageBackground, Text, TouchableOpacity } from '../../../framework/rx';
import type { DeploymentKeys } from '../../../host/contract';
import { STORAGE_KEY } from '../../../model/storage/keys';
import { CSTYLE, du } from '../../../ui';
import { DIVIDER, VIOLET_TEXT } from '../../../ui/colours';
import { PLAY_STORE, storePackageByChannel } from '../storePages';
import { Card } from './Card';

/** Native sides up to these versions can't open a store, or ask for a review inside the app. */
const WITHOUT_STORES = 1_001_000;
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

function rate(): void {
  const { isCN, appVersionNum = 0, packChannelName = '' } = G.appInfo;
  if (ke.SYS.isIOS) {
    const openForm = () => void Linking.openURL(address('appStoreReview'));
    if (appVersionNum <= (isCN ? WITHOUT_REVIEW_IOS_CHINA : WITHOUT_REVIEW)) openForm();
    else void reviewOnce(openForm);
  } else if (!isCN) {
    if (appVersionNum > WITHOUT_REVIEW) void reviewOnce(() => jump(address('overseasMarket'), PLAY_STORE));
  } else if (appVersionNum > WITHOUT_STORES) {
    const channel = packChannelName.split('.').at(-1) ?? '';
    if (channel === 'huawei') return void Linking.openURL(address('chinaDownload'));
    const market = address('chinaMarket');
    jump(market, storePackageByChannel[channel] ?? '', () => jump(market, ''));
  }
  report('好评');
}
const report = (choice: string): void => G.biCommunity.event('score_invite_handle', { click_type: choice });

interface EvaluateProps {
  visible?: boolean;
  close: () => void;
  navigation?: { navigate(name: string): void };
}

/** Asks for a rating, if the server allows it. */
export function EvaluateModal({ visible, close, navigation = G.moduleMgr }: EvaluateProps): ReactNode {
  const [isAllowed, setAllowed] = useState(false);
  useEffect(() => {
    G.APIClient.queryConfig().then(
      (reply) => setAllowed(ke.recordFromJson<{ praisePopup: string }>(reply).praisePopup === '1'),
      ke.quietly,
    );
    void G.LocalStorage.setItem(STORAGE_KEY.EVALUATE, '0');
  }, []);
  const isTooOld = !ke.SYS.isIOS && (G.appInfo.appVersionNum ?? 0) <= WITHOUT_REVIEW;

  const rows: [text: string, choose: () => void, icon?: string][] = [
    [G.LANG.Praise_popup_2, rate, 'icon_praised'],
    [
      G.LANG.Praise_popup_feedback,
      () => {
        navigation.navigate('Service');
        report('反馈问题');
      },
    ],
    [G.LANG.Praise_popup_no, () => report('下次再说')],
  ];
  return (
    <Card visible={visible && isAllowed && !isTooOld} width={590} label={G.LANG.Praise_popup_2}>
      <ImageBackground source="praise_bg" resizeMode="cover" style={HEAD} imageStyle={ROUND}>
        <Image source="dy/animation/gift/18003.png" resizeMode="contain" style={{ width: du(150), height: du(150) }} />
      </ImageBackground>
      <Text style={[CSTYLE.FS_30, CSTYLE.C_222, INVITATION]}>{G.LANG.Praise_popup_1}</Text>
      {rows.map(([text, choose, icon], index) => (
        <TouchableOpacity
          key={text}
          accessibilityRole="button"
          style={ROW}
          onPress={() => {
            close();
            choose();
          }}
        >
          {!!icon && <Image source={icon} style={{ width: du(36), height: du(36) }} />}
          <Text style={[CSTYLE.FS_30, { color: index ? '#6E6E6E' : VIOLET_TEXT }]}>{text}</Text>
        </TouchableOpacity>
      ))}
    </Card>
  );
}
const ROUND = { borderTopLeftRadius: 15, borderTopRightRadius: 15 };
const HEAD = { width: '100%', height: du(223), alignItems: 'center', justifyContent: 'center' } as const;
const INVITATION = { textAlign: 'center', lineHeight: du(44), margin: du(36) } as const;
const ROW = {
  height: du(100),
  flexDirection: 'row',
  gap: du(12),
  alignItems: 'center',
  justifyContent: 'center',
  borderTopWidth: 1,
  borderTopColor: DIVIDER,
} as const;
