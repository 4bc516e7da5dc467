/*
 * Draws one song as a pressable row, either numbered or with a play sign on its cover. The caller
 * passes the song and the press handler, but not whether the song is playing or downloading: the
 * row works that out on each render by comparing the song with the shared player info in G.
 * usePlayer renders it again when that info changes, which keeps rows of the same song in step.
 * The singer text comes from singersOf, which the lyric cards use too.
 */
import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import type { Song } from '../../../model/rooms/music';
import { AnimationAdapter, ButtonShell, du, ThumbnailImage } from '../../../ui';
import { GREY_550, GREY_800, LILAC_BACKGROUND } from '../../../ui/colours';
import { centred, row } from '../../../ui/layout';
import { isCurrent, isDownloading } from './controls';
import { usePlayer } from './usePlayer';

interface SongRowProps {
  song: Song;
  /** The number in the room's list; elsewhere the cover shows the effect of a press. */
  position?: number;
  /**
   * Tints the whole row, and has no influence on the icons, which follow the player.
   */
  isChosen?: boolean;
  /** Only the owner can play and change songs. */
  onPress?: () => void;
  /**
   * Placed beside the pressable area and not inside it, so buttons given here get their own
   * presses and still work when the song itself is disabled.
   */
  children?: ReactNode;
}

/** A song with its cover, title, singer and state. */
export function SongRow({ song, position, isChosen, onPress, children }: SongRowProps): ReactNode {
  // The checks below read G directly, which React doesn't track. Without this call a row would
  // keep its old icon after another song starts.
  usePlayer();
  // A paused song is still the current one, so playStatus must be set too before the row shows it
  // as sounding.
  const isHeard = isCurrent(song) && !!G.musicPlayerInfoCtrl.playStatus;
  return (
    <View style={[ROW, isChosen && { backgroundColor: LILAC_BACKGROUND }]}>
      <ButtonShell
        aria-label={song.name}
        disabled={!onPress || isDownloading(song)}
        onPress={onPress}
        style={{ flex: 1, ...row }}
      >
        {position !== undefined && (
          <View style={{ width: du(60), alignItems: 'center' }}>
            {isHeard ? <Sound size={du(34)} /> : <Text style={{ fontSize: du(26), color: GREY_550 }}>{position}</Text>}
          </View>
        )}
        <View style={COVER}>
          <ThumbnailImage source={song.musicImageUrl} resizeMode="cover" style={COVER} />
          {(isDownloading(song) || position === undefined) && (
            <View style={[SIGN, DISC]}>
              {isDownloading(song) ? (
                <AnimationAdapter source="dy/animation/party/party_songdownload.pag" style={SIGN_SIZE} />
              ) : (
                <Image
                  source={isHeard ? 'party_pause_black' : 'party_play_black'}
                  tintColor="#FFF"
                  style={{ width: du(24), height: du(24) }}
                />
              )}
            </View>
          )}
        </View>
        <View style={{ flex: 1, marginHorizontal: du(20), gap: du(6) }}>
          <Text numberOfLines={1} style={{ fontSize: du(28), fontWeight: '600', color: GREY_800 }}>
            {song.name}
          </Text>
          <View style={{ ...row, gap: du(8) }}>
            {position === undefined && isHeard && <Sound size={du(22)} />}
            <Text numberOfLines={1} style={{ flex: 1, fontSize: du(23), color: GREY_550 }}>
              {singersOf(song)}
            </Text>
          </View>
        </View>
      </ButtonShell>
      {children}
    </View>
  );
}

const Sound = ({ size }: { size: number }): ReactNode => (
  <AnimationAdapter source="dy/animation/party/party_sonic.pag" style={{ width: size, height: size }} />
);

/** Some services return several singers. */
export const singersOf = ({ singerName }: Song): string => [singerName ?? []].flat().join('/');

const ROW = { ...row, height: du(126), paddingHorizontal: du(28) } as const;
/**
 * Used for both the frame and the picture in it. The frame is also what SIGN is positioned
 * against.
 */
const COVER = { width: du(90), height: du(90), borderRadius: du(12), overflow: 'hidden' } as const;
const DISC = { ...centred, borderRadius: du(20), backgroundColor: 'rgba(20,18,38,0.5)' } as const;
const SIGN_SIZE = { width: du(40), height: du(40) } as const;
/**
 * Centres the sign on the cover: (90 - 40) / 2 = 25 from the top and the left. Change these
 * offsets together with COVER or SIGN_SIZE.
 */
const SIGN = { position: 'absolute', top: du(25), left: du(25), ...SIGN_SIZE } as const;
