import type { ReactNode } from 'react';
import { G, type ke } from '../../../framework';
import { Text, useData, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isOwnId } from '../../../model/account/own';
import { ButtonShell, copyText, du, PopoverBubble } from '../../../ui';
import { mention } from '../members/memberActions';

/** The line under a long press. */
export interface Held {
  visible: boolean;
  msgContent?: string;
  accountInfoCtrl?: AccountInfoCtrl;
  nativeEvent?: { pageX: number; pageY: number };
}
const WIDTH = { one: 110, two: 218 };
const COPIED = 4035;

interface MenuProps {
  ctrl: ke.Emitter<Held>;
  /** The position of the chat. */
  lines?: { y: number; height: number };
}
/**
 * The menu of a line: copy it, or mention its author. Any touch closes it and still has its usual effect, except on a
 * line.
 */
export function LineMenu({ ctrl, lines }: MenuProps): ReactNode {
  useData(ctrl);
  const { visible = false, msgContent = '', accountInfoCtrl: speaker, nativeEvent } = ctrl.data;
  const close = () => void ctrl.setData({ visible: false });
  if (!visible) return null;
  const isOwn = isOwnId(speaker?.accountId);
  const copy = () => {
    void copyText(msgContent, COPIED);
    close();
  };
  const mentionSpeaker = () => {
    close();
    if (speaker) mention(speaker, '公屏消息长按');
  };
  return (
    <>
      {lines && (
        <ButtonShell
          aria-hidden
          activeOpacity={1}
          style={{ position: 'absolute', left: 0, right: 0, top: lines.y, height: lines.height }}
          onPress={close}
        />
      )}
      <PopoverBubble
        visible={visible}
        close={close}
        nativeEvent={nativeEvent}
        width={du(isOwn ? WIDTH.one : WIDTH.two)}
        height={du(66)}
        top={du(8)}
        cornerPercent={isOwn ? 0.5 : 0.25}
        popoverStyle="CPartyItemPopoverMenu-PopoverStyle"
        content={
          <View style="CPartyItemPopoverMenu-Container">
            <LineMenuItem title={G.LANG.copy} onPress={copy} />
            {!isOwn && <View style="CPartyItemPopoverMenu-MenuItem-SpaceBar" />}
            {!isOwn && <LineMenuItem title={G.LANG.party_mentioned} onPress={mentionSpeaker} />}
          </View>
        }
      />
    </>
  );
}

export const LineMenuItem = ({ title, onPress }: { title: string; onPress: () => void }): ReactNode => (
  <ButtonShell aria-label={title} onPress={onPress} style="CPartyItemPopoverMenu-MenuItem-Wrapper">
    <Text style="CPartyItemPopoverMenu-MenuItem">{title}</Text>
  </ButtonShell>
);
