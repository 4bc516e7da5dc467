import { type ReactNode, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { Image, Text, useData, useHear, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import type { Song } from '../../../model/rooms/music';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isOwner } from '../../../model/rooms/roles';
import { ButtonShell, du, getBottomSpace, LABELS, PagedList, type PagedListHandle, ThumbnailImage } from '../../../ui';
import { GREY_550, GREY_800 } from '../../../ui/colours';
import { Slider } from '../../../ui/inputs/Slider';
import { centred, row } from '../../../ui/layout';
import { VoiceManager } from '../audio/VoiceManager';
import { changePlayWay, isCurrent, playNext, playWayIcon, setVolume, toggleSong } from './controls';
import { REPEAT_ONE, roomVolume } from './RoomMusic';
import { SongRow, singersOf } from './SongRow';
import { usePlayer } from './usePlayer';

const WHOLE_LIST = 9999;
const REMOVE = 1;

/** The room's song list, from which the owner plays. */
export function AddedSongs({ room }: { room: RoomDetailCtrl }): ReactNode {
  usePlayer();
  useData(G.musicCtrl, ['musicList']);
  const [chosen, choose] = useState<Song['musicId']>();
  const list = useRef<PagedListHandle<Song>>(null);
  const show = () => list.current?.updateData(G.musicCtrl.collectList());
  const reload = (done: () => void, onError?: ke.OnError) =>
    G.musicCtrl.receiveList({ roomId: room.id }, done, onError);
  useHear({ musicCollect: () => reload(show, ke.quietly) });

  const remove = ({ musicId, musicImageUrl, name, singerName }: Song) => {
    const song = { roomId: room.id, musicId, musicImageUrl, name, singerName, isDelete: REMOVE };
    const removed = () => {
      show();
      VoiceManager.forgo(musicId);
      // In the other modes the song ends by itself and the next one follows.
      if (isCurrent({ musicId }) && G.musicPlayerInfoCtrl.playType === REPEAT_ONE) VoiceManager.end();
    };
    // Further presses during a slow answer would remove the songs that follow.
    ke.waitFor<void>((...answered) => G.musicCtrl.musicCollect(song, ...answered), removed);
  };
  const { data: player } = G.musicPlayerInfoCtrl;
  const songs = G.musicCtrl.collectList();
  const shown = player.musicId ? player : (songs.find(({ musicId }) => isSame(musicId, chosen)) ?? songs[0]);
  return (
    <View style={{ flex: 1 }}>
      <PagedList<Song>
        ref={list}
        firstShowSpinner={false}
        showFetchView={false}
        onFetch={(_page, ok, fail) => {
          const take = () => {
            choose(undefined);
            ok(G.musicCtrl.collectList(), WHOLE_LIST);
          };
          reload(take, fail);
        }}
        contentContainerStyle={{ paddingBottom: du(220) }}
        renderItem={({ item, index }) => (
          <SongRow
            song={item}
            position={index + 1}
            isChosen={isSame(item.musicId, shown?.musicId)}
            onPress={
              isOwner(room)
                ? () => {
                    choose(item.musicId);
                    toggleSong(item);
                  }
                : undefined
            }
          >
            {isOwner(room) && (
              <ButtonShell aria-label={LABELS.remove} onPress={() => remove(item)} style={DELETE}>
                <Image source="party_delete" style={{ width: du(32), height: du(32) }} />
              </ButtonShell>
            )}
          </SongRow>
        )}
      />
      {isOwner(room) && shown && <Player song={shown} />}
    </View>
  );
}

/** The current song and its controls. */
function Player({ song }: { song: Song }): ReactNode {
  const { playStatus } = G.musicPlayerInfoCtrl;
  const buttons = [
    [LABELS.playWay, playWayIcon(), changePlayWay],
    [
      playStatus ? LABELS.pause : LABELS.play,
      playStatus ? 'party_pause_round' : 'party_play_round',
      () => toggleSong(song),
    ],
    [LABELS.next, 'party_next_song', playNext],
  ] as const;
  return (
    <View style={BAR}>
      <View style={row}>
        <ThumbnailImage source={song.musicImageUrl} resizeMode="cover" style={DISC} />
        <View style={{ flex: 1, marginHorizontal: du(20), gap: du(4) }}>
          <Text numberOfLines={1} style={{ fontSize: du(28), fontWeight: '600', color: GREY_800 }}>
            {song.name}
          </Text>
          <Text numberOfLines={1} style={{ fontSize: du(22), color: GREY_550 }}>
            {singersOf(song)}
          </Text>
        </View>
        {buttons.map(([title, picture, onPress]) => (
          <ButtonShell key={picture} aria-label={title} onPress={onPress} style={{ padding: du(14) }}>
            <Image source={picture} style={{ width: du(48), height: du(48) }} />
          </ButtonShell>
        ))}
      </View>
      <View style={{ ...row, gap: du(20) }}>
        <Text style={{ fontSize: du(24), color: GREY_550 }}>{G.LANG.song_volume}</Text>
        <Slider title={G.LANG.song_volume} value={roomVolume()} onChange={(volume) => setVolume(Math.round(volume))} />
      </View>
    </View>
  );
}

const DELETE = { width: du(80), height: '100%', ...centred } as const;
const DISC = { width: du(80), height: du(80), borderRadius: du(40) };
const BAR = {
  position: 'absolute',
  left: 0,
  right: 0,
  bottom: 0,
  height: du(226) + getBottomSpace(),
  paddingHorizontal: du(30),
  paddingTop: du(24),
  gap: du(16),
  backgroundColor: 'white',
  boxShadow: '0 -4px 16px rgba(127,118,226,0.12)',
} as const;
