import type { ReactNode } from 'react';
import { PARTY_RANKING } from '../../../data/config/rankings';
import { G, ke } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { countPress, isOwner } from '../../../model/rooms/roles';
import { ButtonShell, du, getBottomSpace, Icon } from '../../../ui';
import { floatingRoomSwitch } from '../../../ui/community/floatingRoom';
import { withRanking } from '../../../ui/community/withRanking';
import { openDrawer } from '../../../ui/panels';
import { usePlayer } from '../music/usePlayer';
import { AnnouncementEditor } from '../panels/AnnouncementEditor';
import type { RoomOper } from '../roomOper';
import { editPlayWay, hasTopics } from '../topics/topic';
import { showVoicePlayer } from './putAway';

interface Props {
  data: RoomDetailCtrl;
  roomOperCtrl: RoomOper;
}
const LAST_SHOWN_RANK = 30;
const PARTY_TAB = { tapIndex: 0, typeIndex: 0, from_Index: 3 };

interface EntryProps {
  title: string;
  icon?: string;
  note?: string;
  isShort?: boolean;
  onPress: () => void;
}
const Entry = ({ title, icon, note, isShort, onPress }: EntryProps): ReactNode => (
  <ButtonShell aria-label={title} onPress={onPress} style="CPartySubHeader_Announcement_Comp_RootContainer">
    {icon && (
      <Image source={icon} tintColor="#FFF" resizeMode="contain" style="CPartySubHeader_Announcement_Comp_Img" />
    )}
    <Text style="CPartySubHeader_Announcement_Comp_Text">
      {title}
      {note}
    </Text>
    {!isShort && <Icon source="common_next" size={du(18)} color="rgba(255,255,255,0.7)" />}
  </ButtonShell>
);

/** The row with the party's ranking, announcement and topic. */
export function SubHeader({ data: room, roomOperCtrl }: Props): ReactNode {
  useData(room, ['announce', 'rankingIndex', 'gameType', 'ownerId', 'type']);
  usePlayer();
  const { voice_room_list, announcement, topic_card } = G.LANG;
  const isOwn = isOwner(room);
  const { msg = '', showFlag } = room.data.announce ?? {};
  const rank = Number(room.data.rankingIndex ?? 0);
  const hasNews = isOwn || (!!msg.trim() && !!showFlag);
  // During games the owner's music disc is beside the entries.
  const isShort = isOwn && G.isPartyGameModule() && !!G.musicPlayerInfoCtrl.musicId;
  const hasTopic = isOwn && hasTopics(room);

  const openRanking = () =>
    withRanking({ type: PARTY_RANKING.parties.today }, () => {
      G.moduleMgr.navigate('RankingPartyList', { param: PARTY_TAB });
      ke.send('ON_CHANGE_PARTY_PAGEINDEX', PARTY_TAB);
      floatingRoomSwitch.show();
      showVoicePlayer();
    });
  const openNews = () => {
    if (isOwn) {
      openDrawer(AnnouncementEditor, { data: room, roomOperCtrl }, { footMargin: getBottomSpace() });
    } else ke.MSG.show({ type: 'PartyAnnouncement', param: { roomDetailCtrl: room, roomOperCtrl } });
    countPress(room, '派对公告');
  };
  return (
    <View style="CPartySubHeader_RootContainer">
      <Entry
        title={voice_room_list}
        icon="party_leaderboard"
        note={rank >= 1 && rank <= LAST_SHOWN_RANK ? ` No.${rank}` : ''}
        isShort={isShort}
        onPress={openRanking}
      />
      {hasNews && <Entry title={announcement} icon="party_horn" isShort={isShort} onPress={openNews} />}
      {hasTopic && <Entry title={topic_card} onPress={() => editPlayWay(room)} />}
    </View>
  );
}
