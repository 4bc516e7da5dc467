import { type ReactNode, useEffect } from 'react';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, onBackPress, ScrollView, styleMgr, Text, View } from '../../../framework/rx';
import { STORAGE_KEY } from '../../../model/storage/keys';
import { Button, CSTYLE, du, RnRenderHtml } from '../../../ui';
import { LILAC } from '../../../ui/colours';
import { channel, openAddress } from '../../../ui/community/stores';
import { QuietButton } from '../../../ui/dialogs/bodies';
import { DialogShell } from '../../../ui/dialogs/shells';
import { Cross } from '../Cross';
import { updateTargetOf } from '../storePages';
import { Card, type Notice, TITLE } from './Card';

const SOFT = 1;
const FOR_FEATURE = 2;
const NOTES_HEIGHT = du(6 * 40);
const HEAD_RATIO = 651 / 369;

/** The names in the statistics for the features that require an update. */
const ASKED_BY: Readonly<Record<string, string>> = {
  goParty: '进入派对入口',
  recharge: '充值按钮',
  openParty: '开启派对',
  thirdLogin: '第三方登录按钮',
  playPag: '播放pag',
};
const MISSED: Readonly<Record<string, string>> = { systemShare: '分享站外', record: '语音按钮' };

interface UpdateProps extends Notice {
  /** 1 optional, 2 for a single feature; others are mandatory. */
  type?: number;
  /** The changes, as HTML. */
  content?: string;
  highestVersion?: string;
  from?: string;
  cb?: () => void;
}

function openUpdate(): void {
  const install = {
    isIOS: ke.SYS.isIOS,
    isCN: !!G.appInfo.isCN,
    channel: channel(),
    brand: ke.SYS.appInfo.equipmentInfo?.equipmentBrand ?? '',
  };
  openAddress(updateTargetOf(install));
}

/** The start of the app waits for an answer: it goes on if a purchase is delivered meanwhile, whose dialog comes instead. */
export function endQuestion({ cb }: Pick<UpdateProps, 'cb'>): void {
  G.bizInfoCtrl.setData({ isShowUpdateModal: 0 });
  cb?.();
}

/** Asks the user to update the app. */
export function UpdateModal({
  visible,
  onClose,
  type = 0,
  content,
  highestVersion,
  from = '',
  cb,
}: UpdateProps): ReactNode {
  useEffect(() => {
    if (!visible) return;
    // A mandatory update can be dismissed too, so that callers waiting for this dialog continue.
    return onBackPress(() => {
      onClose();
      endQuestion({ cb });
      return true;
    });
  }, [visible, onClose, cb]);
  const report = (choice: string): void => {
    const resource = from ? ASKED_BY[from] : MISSED[String(G.bizInfoCtrl.data.missEventName)];
    if (resource) G.biCommunity.event('features_update', { resource, type: choice });
  };
  const update = (): void => {
    G.biCommunity.event('click_update');
    openUpdate();
    report('更新');
  };
  const decline = (): void => {
    onClose();
    G.biCommunity.event('close_update');
    report('不更新');
    cb?.();
  };
  if (!visible) return null;
  if (type === FOR_FEATURE) return <FeatureUpdate update={update} decline={decline} />;
  const close = (): void => {
    onClose();
    cb?.();
  };
  const version = { isSoft: type === SOFT, content, highestVersion };
  return <NewVersion {...version} update={update} decline={decline} close={close} />;
}

interface Choices {
  update: () => void;
  decline: () => void;
}

/** A feature needs a newer version. */
const FeatureUpdate = ({ update, decline }: Choices): ReactNode => (
  <Card visible width={590} label={G.LANG.update_tips}>
    <View style={{ position: 'absolute', right: 0, top: 0, zIndex: 1 }}>
      <Cross size={14} onPress={decline} />
    </View>
    <View style="MsgDlg_universal_Content">
      <Text style={[CSTYLE.FS_32, ...TITLE]}>{G.LANG.update_tips}</Text>
      <Text style={[CSTYLE.FS_28, CSTYLE.C_222, { textAlign: 'center', marginVertical: du(40) }]}>
        {G.LANG.update_content_tips}
      </Text>
      <Button look="answer" title={G.LANG.use_now} onPress={update} />
      <QuietButton title={G.LANG.do_next} onPress={decline} />
    </View>
  </Card>
);

interface VersionProps extends Choices, Pick<UpdateProps, 'content' | 'highestVersion'> {
  /** The user can decline. */
  isSoft: boolean;
  close: () => void;
}
/** There is a new version of the app, with a list of its changes. */
function NewVersion({ isSoft, content, highestVersion, update, decline, close }: VersionProps): ReactNode {
  const rememberChoice = (): void => {
    void G.LocalStorage.setItem(STORAGE_KEY.SOFT_UPDATE, '1');
    G.bizInfoCtrl.setData({ isShowUpdateModal: 0 });
  };
  const notNow = (): void => {
    decline();
    G.biCommunity.event('soft_update', { type: '不更新' });
    rememberChoice();
  };
  const download = (): void => {
    update();
    G.biCommunity.event('force_update', { type: isSoft ? '更新' : '立即更新' });
    if (!isSoft) return;
    rememberChoice();
    close();
  };
  const title = isSoft ? G.LANG.find_new_version : G.LANG.new_version;
  return (
    <DialogShell label={title} subStyle={{ ...styleMgr.read('MsgDlg_update_Style'), borderRadius: 16 }}>
      <LinearGradient colors={[LILAC, '#F3A8D8']} style={HEAD}>
        <Image source="dy/animation/gift/18003.png" resizeMode="contain" style={ROCKET} />
        {isSoft && (
          <View style={{ position: 'absolute', right: 0, top: 0 }}>
            <Cross color="white" size={14} onPress={notNow} />
          </View>
        )}
      </LinearGradient>
      <View style={{ padding: du(48), paddingTop: du(36) }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(12) }}>
          <Text style="MsgDlg_update_Version_title_Style">{title}</Text>
          {!!highestVersion && (
            <View style="MsgDlg_update_Version_view_Style">
              <Text style="MsgDlg_update_Version_text_Style">v{highestVersion}</Text>
            </View>
          )}
        </View>
        <ScrollView style={{ maxHeight: NOTES_HEIGHT, marginVertical: du(28) }}>
          <RnRenderHtml.RenderHTML
            contentWidth={du(500)}
            baseStyle="MsgDlg_update_Version_content_Style"
            source={{ html: content || G.LANG.new_version_content }}
          />
        </ScrollView>
        <Button look="answer" title={G.LANG.now_download} onPress={download} />
        {isSoft && <QuietButton title={G.LANG.do_next} onPress={notNow} />}
      </View>
    </DialogShell>
  );
}

const HEAD = {
  width: '100%',
  aspectRatio: HEAD_RATIO,
  borderTopLeftRadius: 16,
  borderTopRightRadius: 16,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const ROCKET = { width: du(210), height: du(210) };
