import { type ReactNode, useRef, useState } from 'react';
import { Keyboard, Pressable, StyleSheet } from 'react-native';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Image, Modal, Text, TextInput, View } from '../../../framework/rx';
import { reasonOf } from '../../../model/failures';
import {
  Button,
  ButtonShell,
  du,
  getStatusBarHeight,
  LABELS,
  LoadingToast,
  type LoadingToastHandle,
  usePull,
} from '../../../ui';
import { BACKGROUND, BRIGHT_VIOLET, GREY_200, GREY_550, GREY_800, GREY_850, NIGHT } from '../../../ui/colours';
import { centred } from '../../../ui/layout';

interface Shown {
  visible: boolean;
  onClose: () => void;
}

interface MenuProps extends Shown {
  /** Whether the viewer owns the room. */
  isAnchor?: boolean;
  onReportPress?: () => void;
  onBlacklistPress?: () => void;
  onRoomSetPress?: () => void;
  onSharePress?: () => void;
  onExitPress?: () => void;
}

/** The actions for a room, in a menu that drops from the top of the screen. */
export const PartyTopMenuModal = ({ visible, onClose, ...menu }: MenuProps): ReactNode => (
  <Modal transparent statusBarTranslucent animationType="fade" visible={visible} onRequestClose={onClose}>
    <Pressable aria-hidden tabIndex={-1} style={[StyleSheet.absoluteFill, SHADE]} onPress={onClose} />
    <PartyTopMenuGrid {...menu} onClose={onClose} />
  </Modal>
);

function PartyTopMenuGrid({ isAnchor, onClose, ...does }: Omit<MenuProps, 'visible'>): ReactNode {
  const { LANG } = G;
  const share = ['party_share_top', LANG.share, does.onSharePress] as const;
  const entries = isAnchor
    ? ([
        ['party_blacklist', LANG.blacklist, does.onBlacklistPress],
        share,
        ['party_site', LANG.party_set, does.onRoomSetPress],
        ['party_close', LANG.party_play_close, does.onExitPress],
      ] as const)
    : ([
        ['party_report', LANG.report, does.onReportPress],
        share,
        ['party_close', LANG.quit, does.onExitPress],
      ] as const);
  const then = (action?: () => void) => () => {
    onClose();
    action?.();
  };
  return (
    <View {...usePull('up', onClose)} style={MENU}>
      <View role="menu" style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
        {entries.map(([picture, title, action]) => (
          <ButtonShell key={picture} role="menuitem" aria-label={title} onPress={then(action)} style={CELL}>
            <Image source={picture} resizeMode="contain" style={{ width: du(98), height: du(98) }} />
            <Text style={{ fontSize: du(24), color: GREY_200 }}>{title}</Text>
          </ButtonShell>
        ))}
      </View>
      <ButtonShell aria-label={LABELS.close} onPress={onClose} style={{ alignSelf: 'center', padding: du(20) }}>
        <View style={HANDLE} />
      </ButtonShell>
    </View>
  );
}

const LONGEST_NAME = 40;
interface NameProps extends Shown {
  name?: string;
  onSavePress?: (name: string) => void;
}
/** Renames the room; the server reviews the name first. */
export function UpdatePartyNameModal({ visible, onClose, name = '', onSavePress }: NameProps): ReactNode {
  const [text, setText] = useState(name);
  // The app's own messages would be covered by this modal.
  const note = useRef<LoadingToastHandle>(null);
  const { LANG } = G;
  const save = () => {
    const content = text.trim();
    if (!content) return note.current?.show(LANG.party_name_fill_in);
    const accept = () => {
      Keyboard.dismiss();
      onClose();
      onSavePress?.(text);
    };
    const refuse = (error: ke.NetError) => {
      ke.quietly(error);
      const isRude = error.code === CFG_ID.c_msgCode.SENSITIVE_WORD;
      note.current?.show(isRude ? LANG.party_name_sensitive_word : reasonOf(error));
    };
    ke.waitFor<void>((ok, fail) => G.commonCtrl.checkSensitiveWord({ content }, ok, fail), accept, refuse);
  };
  return (
    <Modal transparent statusBarTranslucent animationType="fade" visible={visible} onRequestClose={onClose}>
      <View style={[SHADE, CENTRE]}>
        <View role="dialog" aria-label={LANG.party_set} style={BOX}>
          <ButtonShell aria-label={LABELS.close} onPress={onClose} style={{ alignSelf: 'flex-end' }}>
            <Image source="party_shut" style={{ width: du(32), height: du(32) }} />
          </ButtonShell>
          <Text role="heading" style={TITLE}>
            {LANG.party_set}
          </Text>
          <Text style={{ fontSize: du(26), color: GREY_550, marginTop: du(20) }}>{LANG.party_theme}</Text>
          <TextInput
            value={text}
            maxLength={LONGEST_NAME}
            placeholder={LANG.party_iam_name}
            onChangeText={setText}
            style={FIELD}
          />
          <Button title={LANG.party_btn_save} style={{ width: '100%', height: du(86) }} onPress={save} />
          <LoadingToast ref={note} position={du(200)} />
        </View>
      </View>
    </Modal>
  );
}

interface AlertProps extends Shown {
  content?: string;
  cancelText?: string;
  confirmText?: string;
  onCancel?: () => void;
  onConfirm?: () => void;
}
/** A confirmation that its owner closes. */
export function OpenAlterModal({ visible, onClose, content, ...answers }: AlertProps): ReactNode {
  const { cancelText = '', confirmText = '', onCancel, onConfirm } = answers;
  return (
    <Modal transparent statusBarTranslucent animationType="fade" visible={visible} onRequestClose={onClose}>
      <View style={[SHADE, CENTRE]}>
        <View role="dialog" aria-label={content} style={[BOX, ALERT]}>
          <View style={[CENTRE, { padding: du(30) }]}>
            <Text style={{ fontSize: du(30), fontWeight: 'bold', color: GREY_800, textAlign: 'center' }}>
              {content}
            </Text>
          </View>
          <View style={{ flexDirection: 'row', height: du(94), backgroundColor: BACKGROUND }}>
            {[
              { title: cancelText, onPress: onCancel },
              { title: confirmText, onPress: onConfirm },
            ].map(({ title, onPress }, place) => (
              <ButtonShell key={title} aria-label={title} onPress={onPress} style={[CENTRE, place > 0 && DIVIDED]}>
                <Text style={{ fontSize: du(28), color: place ? BRIGHT_VIOLET : GREY_800 }}>{title}</Text>
              </ButtonShell>
            ))}
          </View>
        </View>
      </View>
    </Modal>
  );
}

const SHADE = { backgroundColor: 'rgba(0,0,0,0.3)' } as const;
const CENTRE = { flex: 1, ...centred } as const;
const MENU = {
  backgroundColor: NIGHT,
  borderBottomLeftRadius: du(36),
  borderBottomRightRadius: du(36),
  paddingTop: getStatusBarHeight() + du(30),
} as const;
const CELL = { width: '33.33%', alignItems: 'center', gap: du(14), paddingVertical: du(20) } as const;
const HANDLE = { width: du(61), height: du(8), borderRadius: du(4), backgroundColor: '#63577F' } as const;
const BOX = {
  width: du(602),
  borderRadius: du(32),
  backgroundColor: '#FFF',
  padding: du(36),
  overflow: 'hidden',
} as const;
const ALERT = { width: du(670), height: du(280), padding: 0 } as const;
const DIVIDED = { borderLeftWidth: 1, borderColor: '#E6E6EC' } as const;
const TITLE = { fontSize: du(36), fontWeight: 'bold', color: GREY_850, textAlign: 'center' } as const;
const FIELD = {
  height: du(86),
  marginVertical: du(24),
  paddingHorizontal: du(28),
  borderRadius: du(43),
  backgroundColor: BACKGROUND,
  fontSize: du(28),
} as const;
