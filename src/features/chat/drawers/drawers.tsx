import { type ReactNode, Suspense, useState } from 'react';
import { Pressable } from 'react-native';
import { G } from '../../../framework';
import { CTray, type Dlg, Ground, Image, type Panel, Text, Tray, View } from '../../../framework/rx';
import { ButtonShell, du, widget } from '../../../ui';
import { GREY_550, GREY_900 } from '../../../ui/colours';
import { PaleFoot } from '../../../ui/device/DarkPage';
import { openDialog } from '../../../ui/panels';
import { ChatList } from '../list/ChatList';
import type { ChatParams } from '../messaging/chatParams';

const ChatSession = widget(() => import('../session/ChatSession'), 'default');

const SHADE = 'rgba(0,0,0,0.46)';
const HIGH = '88%';

interface Shown {
  /** The tray that shows the panel; a running game has its own. */
  tray?: Tray<Panel>;
}
function open<Props extends Shown>(Comp: (props: Props & { panel: Dlg }) => ReactNode, props: Props, bgColor: string) {
  const page = G.moduleMgr.openScreens().at(-1);
  return openDialog(Comp, props, { bgColor, Before: PaleFoot, tray: props.tray, page });
}

/** Covers the lower part of the screen; a press above closes it. */
const Sheet = ({ close, children }: { close: () => void; children: ReactNode }): ReactNode => (
  <View style={WHOLE}>
    <Pressable role="button" aria-label={G.LANG.cancel} style={{ flex: 1 }} onPress={close} />
    <View role="dialog" style={BOX}>
      {children}
    </View>
  </View>
);
const WHOLE = { width: '100%', height: '100%' } as const;
const BOX = {
  height: HIGH,
  borderTopLeftRadius: du(40),
  borderTopRightRadius: du(40),
  backgroundColor: '#FFF',
  overflow: 'hidden',
} as const;

interface SessionProps extends Shown {
  /** The parameters of the conversation. */
  param: ChatParams;
  /** Set if nothing below darkens the rest of the screen yet. */
  userId?: number | string;
}
/** A conversation in a panel above the current screen. */
function SessionPanel({ param, panel }: SessionProps & { panel: Dlg }): ReactNode {
  const close = () => panel.close();
  return (
    <Sheet close={close}>
      <Suspense fallback={null}>
        <ChatSession route={{ name: 'ChatSession', params: param }} isDrawer close={close} />
      </Suspense>
    </Sheet>
  );
}
export const SessionDrawer = Object.assign(SessionPanel, {
  show: (props: SessionProps): Dlg => open(SessionPanel, props, props.userId === undefined ? 'transparent' : SHADE),
});

interface ListProps extends Shown {
  cb?: (error: null, what: string) => void;
}
/** The list of conversations in a panel above the current screen; each conversation opens above it. */
function ListPanel({ cb, panel }: ListProps & { panel: Dlg }): ReactNode {
  const [tray] = useState(() => new Tray<Panel>());
  const close = () => {
    cb?.(null, 'chat-params');
    panel.close();
  };
  return (
    <>
      <Ground style={WHOLE}>
        <Sheet close={close}>
          <View style={HEAD}>
            <Text style={{ fontSize: du(36), fontWeight: 'bold', color: GREY_900 }}>{G.LANG.tab_message}</Text>
            <ButtonShell aria-label={G.LANG.cancel} style={CLOSE} onPress={close}>
              <Image
                source="icon_close"
                resizeMode="contain"
                style={{ width: du(38), height: du(38), tintColor: GREY_550 }}
              />
            </ButtonShell>
          </View>
          <ChatList isDrawer onOpen={(param) => void SessionDrawer.show({ param, tray })} />
        </Sheet>
      </Ground>
      <CTray tray={tray} />
    </>
  );
}
export const ChatListDrawer = Object.assign(ListPanel, {
  show: (props: ListProps): Dlg => open(ListPanel, props, SHADE),
});
const HEAD = { height: du(100), alignItems: 'center', justifyContent: 'center' } as const;
const CLOSE = { position: 'absolute', right: du(16), padding: du(16) } as const;
