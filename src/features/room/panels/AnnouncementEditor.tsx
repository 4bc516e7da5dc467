import { type ReactNode, useState } from 'react';
import { Keyboard } from 'react-native';
import { LIMITS } from '../../../data/config/limits';
import { G, ke } from '../../../framework';
import { type Drawer, Image, Text, TextInput, useHear, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { Button, ButtonShell, LABELS } from '../../../ui';
import { useKeptInput } from '../../../ui/panels';

export interface Announced {
  msg?: string;
  showFlag?: number;
}

/** What was not saved yet when a notice closed the editor to open a page, and in which party. */
let left: { room: RoomDetailCtrl; msg: string } | undefined;
function takeLeft(room: RoomDetailCtrl): string | undefined {
  const msg = left?.room === room ? left.msg : undefined;
  left = undefined;
  return msg;
}

/** Lets the owner edit the announcement; others see it only after saving. */
export function AnnouncementEditor({ data: room, drawer }: { data: RoomDetailCtrl; drawer: Drawer }): ReactNode {
  const last = (room.data.announce ?? {}) as Announced;
  const [msg, setMsg] = useState(() => takeLeft(room) ?? last.msg ?? '');
  const [isHidden, setHidden] = useState(!!last.msg && !last.showFlag);
  const { LANG } = G;
  const hasChanged = msg !== (last.msg ?? '');
  const close = useKeptInput(drawer, hasChanged);
  useHear({
    UNCOVER_PAGE: () => {
      if (hasChanged) left = { room, msg };
    },
  });
  const write = (next: string) => {
    if (next.length <= LIMITS.texts.announcement) setMsg(next);
    else ke.MSG.show(ke.STR.placeholder(LANG.room_announcement_text_limit, { num: LIMITS.texts.announcement }));
  };
  const save = () => {
    if (!msg.trim()) return void ke.MSG.show(LANG.party_announcement_is_empty);
    const announce = { msg: msg.trim(), showFlag: isHidden ? 0 : 1 };
    const saved = () => {
      room.setData({ announce });
      ke.MSG.show(LANG.saved_successfully);
      drawer.close();
    };
    // What is typed meanwhile would be lost.
    ke.waitFor((...answered) => room.updateRoomAnnounce(announce, ...answered), saved);
  };
  return (
    <View role="dialog" style="CPartyAnnouncementModal_RootContainer" onTouchStart={() => Keyboard.dismiss()}>
      <Text role="heading" style="CPartyAnnouncementModal_Title">
        {LANG.party_announcement}
      </Text>
      <ButtonShell aria-label={LABELS.close} onPress={close} style="CPartyAnnouncementModal_BtnClose">
        <Image source="party_shut" resizeMode="contain" style="CPartyAnnouncementModal_BtnClose_Img" />
      </ButtonShell>
      <TextInput
        multiline
        value={msg}
        maxLength={LIMITS.texts.announcement + 1}
        placeholder={LANG.add_party_announcement}
        onChangeText={write}
        onTouchStart={(event: { stopPropagation(): void }) => event.stopPropagation()}
        style="CPartyAnnouncementModal_TextInput"
      />
      <ButtonShell
        role="switch"
        aria-checked={isHidden}
        aria-label={LANG.hide_announcement}
        onPress={() => setHidden(!isHidden)}
        style="CPartyAnnouncementModal_HideContainer"
      >
        {isHidden ? (
          <Image source="party_checked" style="CPartyAnnouncementModal_HideContainer_Img_Checked" />
        ) : (
          <View style="CPartyAnnouncementModal_HideContainer_Img_UnChecked" />
        )}
        <Text style="CPartyAnnouncementModal_HideContainer_Text">{LANG.hide_announcement}</Text>
      </ButtonShell>
      <Button title={LANG.party_btn_save} style="CPartyAnnouncementModal_BtnSave" onPress={save} />
    </View>
  );
}
