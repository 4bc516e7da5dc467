import { type ReactNode, useEffect, useState } from 'react';
import { worded } from '../../data';
import { namesOfLanguages } from '../../data/locale/languageNames';
import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import { ScrollView, useData } from '../../framework/rx';
import { CommCacheKey, STORAGE_KEY } from '../../model/storage/keys';
import { Button, du, getBottomSpace, openNoticeSettings } from '../../ui';
import { GREY_900 } from '../../ui/colours';
import { offerUpdate } from '../../ui/community/offerUpdate';
import { usePushAuth } from '../../ui/device/usePushAuth';
import { ChoicePanel } from '../../ui/kit/ChoicePanel';
import { Group, Row, SettingsPage } from '../../ui/kit/rows';
import { opens } from '../../ui/pages/opens';
import type { ScreenProps } from '../../ui/screen';
import { useOnce } from '../../ui/useOnce';
import { VersionControl } from './about/VersionControl';
import { clearCache, measureCache, sizeLabel } from './cacheFiles';
import { leaveAndLogOut } from './logOutFlow';
import { openAccount } from './openAccount';

const BEFORE_CLEARING_MS = 1000;
const RESULT_SHOWN_MS = 1500;
const { NETWORK_DISCONNECTED_1 } = CFG_ID.c_msgCode;

function openLanguages(): void {
  if (G.sdk?.has('chooseLang')) return G.moduleMgr.push('ChooseLang');
  offerUpdate();
  G.bizInfoCtrl.setData({ missEventName: 'chooseLang' });
}

function openTeenagerMode(): void {
  const { dataInfoCtrl } = G;
  ke.waitToSee(
    (...answered) => dataInfoCtrl.teenagerSwitch({ type: 1 }, ...answered),
    () => dataInfoCtrl.data.teenagerModeSwitch === 1 && G.moduleMgr.push('CTeenagersOpen'),
  );
}

/** The size of the cache, and a function that clears it. */
function useCache(): { size: string; clear: () => void } {
  const [bytes, setBytes] = useState(0);
  const [running] = useState({ isOn: false });
  const measure = () => measureCache().then(({ size }) => setBytes(size));
  useOnce(() => void measure());

  const run = async (): Promise<void> => {
    running.isOn = true;
    const progress = new ke.Emitter<{ msg: string; operStatus: 'idle' | 'success' | 'fail' }>();
    progress.setData({ msg: G.LANG.clearing_cache, operStatus: 'idle' });
    const toast = ke.MSG.show({ type: 'Toast_Loading' }, { ctrl: progress });
    await new Promise((next) => ke.setTimeout(() => next(undefined), BEFORE_CLEARING_MS));
    try {
      await clearCache(await measureCache());
      // Chat pictures offer their full size again.
      void G.LocalStorage.setItem(CommCacheKey.CACHE_ORIGIN_PICTURE, '');
      progress.setData({ msg: G.LANG.cleared_successfully, operStatus: 'success' });
      await measure();
    } catch (error) {
      G.log.warn('The cache could not be cleared', error);
      progress.setData({ msg: G.LANG.cleared_failed, operStatus: 'fail' });
    }
    ke.setTimeout(() => {
      toast?.close();
      running.isOn = false;
    }, RESULT_SHOWN_MS);
  };
  return {
    size: sizeLabel(bytes),
    clear() {
      if (running.isOn) return;
      G.biCommunity.event('clear_cache', { cache_amount: bytes });
      ke.MSG.show(CFG_ID.c_msgCode.CLEAR_CACHE_POPUP, () => void run());
    },
  };
}

/** Loads whether the page about the app should offer to rate it. */
function learnRating(): void {
  G.APIClient.queryConfig().then((reply) => {
    const { praisePopup = '' } = ke.recordFromJson<{ praisePopup: string }>(reply);
    void G.LocalStorage.setItem(STORAGE_KEY.IS_SHOW_EVALUATE_ENTRANCE, praisePopup);
  }, ke.quietly);
}

export default function SettingPage({ navigation }: ScreenProps): ReactNode {
  const cache = useCache();
  const { pushAuth: isPushOn } = usePushAuth();
  const [isLeaving, setLeaving] = useState(false);
  useData(G.dataInfoCtrl, ['teenagerModeSwitch']);
  useEffect(learnRating, []);
  const { LANG, appInfo, accCtrl, sdkCfg, dataInfoCtrl } = G;
  const { rnLang = 'en' } = sdkCfg.appConfigData;
  const isTester = sdkCfg.isTest || accCtrl.data.whileUser === 1;
  const askToLeave = () => (G.NetInfoUtil.state.isConnected ? setLeaving(true) : ke.MSG.show(NETWORK_DISCONNECTED_1));
  // The sheet can still be pressed while it is closing.
  const logOut = (isShared?: boolean) => () => isLeaving && leaveAndLogOut(() => setLeaving(false), isShared);

  return (
    <SettingsPage title={LANG.setting} navigation={navigation}>
      <ScrollView contentContainerStyle={{ paddingBottom: du(60) + getBottomSpace() }}>
        <Group>
          <Row
            sign="set_safety"
            label={LANG.account_safe}
            value={accCtrl.data.isPhoneRegister ? undefined : accCtrl.data.name}
            onPress={openAccount}
          />
        </Group>
        <Group>
          <Row
            sign="set_notices"
            label={LANG.setting_receive_msg}
            value={isPushOn ? LANG.already_open : LANG.goto_open}
            // Leads out of the app, or says where the phone's own setting is.
            right={null}
            onPress={() => openNoticeSettings(isPushOn)}
          />
          {G.VerCompatibilityUtil.checkVibrationEnable() && (
            <Row sign="set_general" label={LANG.general_type} onPress={opens('GeneralSetting')} />
          )}
          <Row sign="set_privacy" label={LANG.privacy_setting} onPress={opens('PrivacySetting')} />
          <Row sign="set_browsing" label={LANG.browse_setting} onPress={opens('BrowseSetting')} />
          <Row
            sign="set_language"
            label={LANG.language_settings}
            value={G.supportLanguageNames[rnLang]?.[rnLang] ?? namesOfLanguages().en}
            onPress={openLanguages}
          />
          {dataInfoCtrl.data.teenagerModeSwitch !== 0 && (
            <Row sign="set_teen" label={LANG.teen_mode} onPress={openTeenagerMode} />
          )}
        </Group>
        <Group>
          <Row sign="set_cache" label={LANG.clear_cache} value={cache.size} onPress={cache.clear} />
          <VersionControl label={LANG.version_update} />
          <Row
            sign="set_about"
            label={appInfo.isCN ? LANG.setting_about : LANG.setting_about_1}
            onPress={opens('About')}
          />
          {isTester && <Row label={worded('白名单功能')} onPress={() => G.moduleMgr.push('CPageWhiteList')} />}
        </Group>
        <Group>
          <Button
            look="text"
            title={LANG.setting_logout}
            style={{ height: 54 }}
            titleStyle={{ color: GREY_900 }}
            onPress={askToLeave}
          />
        </Group>
      </ScrollView>
      <ChoicePanel
        open={isLeaving}
        close={() => setLeaving(false)}
        choices={[
          { title: LANG.confirm_exit, onPress: logOut() },
          { title: LANG.log_out_and_forget, isDestructive: true, onPress: logOut(true) },
        ]}
      />
    </SettingsPage>
  );
}
