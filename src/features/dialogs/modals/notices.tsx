import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { G, ke } from '../../../framework';
import {
  Image,
  ImageBackground,
  ScrollView,
  Text,
  TouchableOpacity,
  useNativeDriver,
  View,
} from '../../../framework/rx';
import { Button, ButtonShell, CSTYLE, copyText, du } from '../../../ui';
import { VIOLET_TEXT } from '../../../ui/colours';
import { restartApp, restartWhenWell } from '../../../ui/device/restart';
import { DialogText } from '../../../ui/dialogs/bodies';
import { Tools } from '../../../ui/dialogs/tools';
import { Cross } from '../Cross';
import { RestartPanel } from '../RestartPanel';
import { BOTTOM, Card, type Notice, PictureCard, RIBBON, ROUND, TITLE } from './Card';
import { Confetti } from './Confetti';

export const PokeModal = ({ visible, onClose }: Notice): ReactNode => (
  <Card visible={visible} back={onClose} width={450} label={G.LANG.poke_send_success}>
    <View style={BOTTOM}>
      <Text style={[CSTYLE.FS_30, ...TITLE]}>{G.LANG.poke_send_success}</Text>
      <Image
        source="modal_poke"
        resizeMode="contain"
        style={{ width: du(316.8), height: du(164.7), marginVertical: du(28) }}
      />
      <Text style={[CSTYLE.FS_28, CSTYLE.C_6E6, { textAlign: 'center', marginBottom: du(36) }]}>
        {G.LANG.poke_send_success_content}
      </Text>
      <Button title="OK" colors={['#FFC53D']} style={{ width: '100%' }} onPress={onClose} />
    </View>
  </Card>
);

interface CircleNotice extends Notice {
  title?: string;
  content?: string;
  btnTitle?: string;
}
export const CreateCircleModal = ({ title, content, btnTitle, ...notice }: CircleNotice): ReactNode => (
  <PictureCard {...notice} title={title ?? G.LANG.submit_success}>
    <View style={BOTTOM}>
      <DialogText>{content ?? G.LANG.submit_circle_success_apply_tips}</DialogText>
      <Button
        look="answer"
        title={btnTitle ?? G.LANG.know}
        style={{ height: 38, marginTop: du(48) }}
        onPress={notice.onClose}
      />
    </View>
  </PictureCard>
);

const CHEER_MS = 2500;
/** Not deepened as on other buttons, where it would look like a warning; so the words on it are large. */
const CHEERFUL = '#FF5A81';

export function CheerModal({
  visible,
  onClose,
  number,
  circleName = '',
}: Notice & { number?: number; circleName?: string }): ReactNode {
  const [isCheering, setCheering] = useState(false);
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => () => progress.stopAnimation(), [progress]);
  const cheer = () => {
    setCheering(true);
    const run = { toValue: 1, duration: CHEER_MS, easing: Easing.linear, useNativeDriver };
    Animated.timing(progress, run).start(({ finished }) => {
      if (!finished) return;
      setCheering(false);
      progress.setValue(0);
      onClose();
    });
  };
  // Only the number itself is coloured, not the same digits elsewhere in the sentence.
  const [before, after = ''] = G.LANG.cheer_join_circle_tips.split('${num}');
  const fill = (text = '') => ke.STR.placeholder(text, { circleName });
  return (
    <Card visible={visible} back={isCheering ? undefined : onClose} width={450} label={G.LANG.welcome_join}>
      <View style={[BOTTOM, { paddingTop: du(96) }]}>
        <Image source={isCheering ? 'cheer_last_frame' : 'cheer_first_frame'} resizeMode="contain" style={CHEER} />
        {isCheering && <Confetti progress={progress} />}
        <Text style={[CSTYLE.FS_36, ...TITLE]}>{G.LANG.welcome_join}</Text>
        <Text style={[CSTYLE.FS_30, CSTYLE.C_222, { textAlign: 'center', marginVertical: du(32), lineHeight: du(44) }]}>
          {fill(before)}
          <Text style={[CSTYLE.FS_30, { color: CHEERFUL }]}>{number}</Text>
          {fill(after)}
        </Text>
        <Button
          title={G.LANG.cheer}
          colors={[CHEERFUL]}
          disabledColors={['#FFA7BC']}
          disabled={isCheering}
          style={[{ width: '100%', height: du(76) }, !isCheering && { backgroundColor: CHEERFUL }]}
          titleStyle={{ fontSize: du(36), fontWeight: 'bold' }}
          onPress={cheer}
        />
      </View>
    </Card>
  );
}
const CHEER = { position: 'absolute', top: du(-188), alignSelf: 'center', width: du(330), height: du(260) } as const;

interface Described extends Notice {
  title?: string;
  des?: string;
}
export const DescriptionModal = ({ visible, onClose, title = '', des = '' }: Described): ReactNode => (
  <Card visible={visible} back={onClose} width={642} label={title}>
    <ImageBackground source="modal_common" resizeMode="cover" style={{ width: '100%' }} imageStyle={ROUND}>
      <View style={[BOTTOM, { paddingTop: du(60) }]}>
        <Text style={[CSTYLE.FS_40, ...TITLE]}>{title}</Text>
        <Text style={[CSTYLE.FS_28, CSTYLE.C_222, { lineHeight: du(40), marginVertical: du(48) }]}>{des}</Text>
        <Button look="answer" title={G.LANG.i_know} style={{ width: du(306) }} onPress={onClose} />
      </View>
    </ImageBackground>
  </Card>
);

/** The server requires a newer version of the app. */
export const HotReloadModal = ({ visible, onClose, title, des = '' }: Described): ReactNode => {
  const restart = () => {
    ke.send('RESTART_AGREED');
    onClose();
  };
  return (
    <Card visible={visible} width={542} label={title || G.LANG.restart_app}>
      <RestartPanel title={title} text={des} button={G.LANG.restart_app} restart={restart} />
    </Card>
  );
};

interface StartErrorProps {
  visible?: boolean;
  errCode?: number | string;
  onService?: () => void;
}
/** Stays open until its owner closes it, as there is nothing behind it. */
export function AppStartErrorModal({ visible, errCode, onService }: StartErrorProps): ReactNode {
  useEffect(() => (visible ? restartWhenWell() : undefined), [visible]);
  return (
    <Card visible={visible} width={567} label={G.LANG.reminder}>
      <ImageBackground source="modal_common" resizeMode="cover" style={{ width: '100%' }} imageStyle={ROUND}>
        <View style={[BOTTOM, { minHeight: du(300), paddingTop: du(80) }]}>
          <Text style={[CSTYLE.FS_36, ...TITLE]}>{G.LANG.reminder}</Text>
          <Text style={[CSTYLE.FS_28, CSTYLE.C_222, { textAlign: 'center', marginTop: du(36), lineHeight: du(42) }]}>
            {G.LANG.app_start_error_tips}
            {errCode !== undefined && <Text style={[CSTYLE.FS_28, { color: '#f24d6b' }]}> ({errCode})</Text>}
          </Text>
        </View>
      </ImageBackground>
      <View style={[BOTTOM, { paddingTop: 0 }]}>
        <Button look="answer" title={G.LANG.reload} onPress={restartApp} />
        <ButtonShell
          accessibilityLabel={G.LANG.about_contact}
          style={{ height: du(70), width: '100%', alignItems: 'center', justifyContent: 'center', marginTop: du(16) }}
          onPress={onService}
        >
          <Text style={[CSTYLE.FS_28, CSTYLE.C_6E6]}>{G.LANG.about_contact}</Text>
        </ButtonShell>
      </View>
    </Card>
  );
}

interface CodeProps extends Notice {
  code?: string;
  circleId?: number | string;
}
const ACCENT = { color: VIOLET_TEXT };

export function ExchangeCodeModal({ visible, onClose, code, circleId = '' }: CodeProps): ReactNode {
  const copy = async () => {
    if (await copyText(code, null)) Tools.KeAlert({ content: G.LANG.alter_copy_suc_go, yesText: G.LANG.know });
  };
  const explain = () => {
    onClose();
    G.moduleMgr.push('ExCodeInstruction', { param: { circleId } });
  };
  return (
    <Card visible={visible} back={onClose} width={544} style={CODE_CARD} label={G.LANG.bind_role}>
      <ImageBackground source="gift_exchange_code_top" style={CODE_TOP}>
        <Text style={[CSTYLE.FS_36, CSTYLE.WHITE, RIBBON, { marginBottom: du(8) }]}>{G.LANG.bind_role}</Text>
      </ImageBackground>
      <ScrollView scrollEnabled={!G.LangAdapter.isChina()} style={{ maxHeight: du(780) }}>
        <View style={[BOTTOM, { gap: du(28) }]}>
          <Text style={[CSTYLE.FS_28, ACCENT, { textAlign: 'center' }]}>{G.LANG.copy_code_bind_des}</Text>
          <ImageBackground
            source="button_gift_exchange_code_copy"
            resizeMode="stretch"
            // Only the button below can be pressed.
            imageStyle={{ opacity: 0.2 }}
            style={CODE}
          >
            <Text selectable style={{ fontSize: 16, color: 'black', fontStyle: 'italic' }}>
              {code}
            </Text>
          </ImageBackground>
          <Button look="vivid" title={G.LANG.copy} style={CODE} onPress={copy} />
          <TouchableOpacity accessibilityRole="button" onPress={explain}>
            <Text style={[CSTYLE.FS_28, ACCENT]}>{G.LANG.graphic_tutorials} &gt;</Text>
          </TouchableOpacity>
          <Text style={CSTYLE.FS_28}>◆ {G.LANG.what_use_of_binding}</Text>
          <Text style={[CSTYLE.FS_24, CSTYLE.C_999, { textAlign: 'center', lineHeight: du(36) }]}>
            {G.LANG.bind_ps_des}
          </Text>
        </View>
      </ScrollView>
      <View style={{ position: 'absolute', alignSelf: 'center', bottom: -62 }}>
        <Cross color="white" size={30} onPress={onClose} />
      </View>
    </Card>
  );
}
const CODE = { width: du(440), height: du(85), alignItems: 'center', justifyContent: 'center' } as const;
const CODE_CARD = { borderRadius: du(38), borderWidth: du(13), borderColor: '#FFF' };
const CODE_TOP = {
  width: du(544),
  height: du(335),
  marginTop: du(-270),
  alignSelf: 'center',
  alignItems: 'center',
  justifyContent: 'flex-end',
} as const;
