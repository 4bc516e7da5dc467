import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { Image, screen, Text, useData } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isOwner } from '../../../model/rooms/roles';
import { ButtonShell, du, SheetHandle, SlidingPanel, Tabs } from '../../../ui';
import { BRIGHT_VIOLET, GREY_550 } from '../../../ui/colours';
import { usePartyPause } from '../../../ui/community/usePartyPause';
import { TabMark, UNDERLINED } from '../../../ui/headers/TabMark';
import { row } from '../../../ui/layout';
import { VoiceManager } from '../audio/VoiceManager';
import { AddedSongs } from './AddedSongs';
import { quitMusic } from './controls';
import { FindSongs } from './FindSongs';
import { roomVolume } from './RoomMusic';

interface MusicPanelProps {
  visible?: boolean;
  onClose?: () => void;
  roomDetailCtrl?: RoomDetailCtrl;
}

/** The room's music: the owner finds and plays songs, everybody else sees the list. */
export function MusicPanel({ visible = false, onClose = () => {}, roomDetailCtrl: room }: MusicPanelProps): ReactNode {
  useData(G.musicCtrl, ['musicList', 'count']);
  const [index, setIndex] = useState(0);
  usePartyPause(visible);
  useEffect(() => VoiceManager.setAllMusicVolume(roomVolume()), []);
  if (!room) return null;
  const { song_together, song_added, quit } = G.LANG;
  const { count } = G.musicCtrl.data;
  const added = { key: 'added', title: count ? `${song_added} ${count}` : song_added };
  const routes = isOwner(room) ? [{ key: 'search', title: song_together }, added] : [added];
  const end = () => {
    quitMusic();
    onClose();
  };
  return (
    <SlidingPanel open={visible} close={onClose} type="vertical" boxStyle={SHEET}>
      <SheetHandle close={onClose}>
        {isOwner(room) && (
          <ButtonShell aria-label={quit} onPress={end} style={QUIT}>
            <Image source="party_quit" style={{ width: du(28), height: du(28), tintColor: GREY_550 }} />
            <Text style={{ fontSize: du(24), color: GREY_550 }}>{quit}</Text>
          </ButtonShell>
        )}
      </SheetHandle>
      {/* Not lazy: the next song is taken from the second tab's list, also if the owner never opens it. */}
      <Tabs
        swipeEnabled={false}
        routes={routes}
        tabViewStyle={{ width: '100%' }}
        renderOnpress={(_routes, next) => setIndex(next)}
        tabItemStyle={{ width: screen.width / routes.length }}
        {...UNDERLINED}
        activeTitle={[UNDERLINED.activeTitle, { color: BRIGHT_VIOLET }]}
        renderIndicator={(isActive) => isActive && <TabMark colors={[BRIGHT_VIOLET, BRIGHT_VIOLET]} />}
        renderScene={({ route }) =>
          route.key === 'search' ? <FindSongs room={room} isShown={index === 0} /> : <AddedSongs room={room} />
        }
      />
    </SlidingPanel>
  );
}

const SHEET = {
  height: screen.height * 0.75,
  borderTopLeftRadius: du(30),
  borderTopRightRadius: du(30),
  overflow: 'hidden',
} as const;
const QUIT = { position: 'absolute', left: du(28), ...row, gap: du(8) } as const;
