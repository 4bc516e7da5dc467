import { type ReactNode, useRef } from 'react';
import type { View as Box } from 'react-native';
import { formatSeconds } from '../../../data/locale/times';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { ButtonShell, CacheImage, du, ENUM_IMG_SCENE, getThumbnailPhoto, Icon } from '../../../ui';
import { BACKGROUND } from '../../../ui/colours';
import { centred, disc, full, row } from '../../../ui/layout';
import { dimensionOf } from './PersonRow';

type Person = AccountInfoCtrl['data'];
type Media = NonNullable<Person['selfiePhotoVideoList']>[number];

enum Kind {
  photo = 1,
  video = 2,
  voice = 3,
}

const Voice = ({ seconds }: { seconds: number }): ReactNode => (
  <View style={[TILE, CENTRED]}>
    <Image source="home_new_square_voice_bg" style={FILL} />
    <View style={PILL}>
      <Icon source="home_voice_square" size={du(22)} color="#FFF" />
      <Text style={TIME}>{formatSeconds(seconds)}</Text>
    </View>
  </View>
);

function Content({ media: { type, photo, video, voiceSign } }: { media: Media }): ReactNode {
  if (type === Kind.voice) return voiceSign?.timeLength ? <Voice seconds={Number(voiceSign.timeLength)} /> : null;
  const picture = type === Kind.video ? video?.coverPhotoUrl : photo;
  return (
    <View style={[TILE, CENTRED]}>
      <CacheImage source={{ uri: getThumbnailPhoto(picture) }} resizeMode="cover" style={FILL} />
      {type === Kind.video && (
        <View style={PLAY}>
          <Icon source="party_focus_broadcast" size={du(28)} color="#FFF" />
        </View>
      )}
    </View>
  );
}

/** A user's pictures, videos and voice introduction. */
export function MediaStrip({ person }: { person: Person }): ReactNode {
  const boxes = useRef<(Box | null)[]>([]);
  const { selfiePhotoVideoList = [], accountId, headImage } = person;
  const isShown = ({ type, voiceSign }: Media) => type !== Kind.voice || !!voiceSign?.timeLength;
  if (!selfiePhotoVideoList.some((media) => Number(media.type) in Kind && isShown(media))) return null;
  const open = (index: number, { type }: Media): void => {
    const click_type = type === Kind.voice ? '语音' : '自拍';
    G.biCommunity.event('playwith_click', { user_dimension: dimensionOf(person), click_type, accountId });
    ke.send('SHOW_IMG_VIDEO', {
      index,
      accountId,
      headImage,
      selfiePhotoVideoList: [...selfiePhotoVideoList],
      scene: ENUM_IMG_SCENE.POST_LIST,
      entryContainerRef: { current: boxes.current[index] ?? null },
    });
  };
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={{ marginTop: du(16) }}
      contentContainerStyle={{ gap: du(12) }}
    >
      {selfiePhotoVideoList.map(
        (media, index) =>
          isShown(media) && (
            <View
              key={media.photo ?? media.video?.videoUrl ?? 'voice'}
              ref={(box: Box | null) => {
                boxes.current[index] = box;
              }}
              collapsable={false}
            >
              <ButtonShell
                aria-label={media.type === Kind.voice ? G.LANG.voice_signature : G.LANG.look_picture}
                onPress={() => open(index, media)}
              >
                <Content media={media} />
              </ButtonShell>
            </View>
          ),
      )}
    </ScrollView>
  );
}

/** Four fill the line. */
const SIDE = du(130);
const TILE = { width: SIDE, height: SIDE, borderRadius: du(24), overflow: 'hidden' } as const;
const PLAY = { ...disc(60), ...centred, paddingLeft: du(3), backgroundColor: 'rgba(20,16,60,0.42)' } as const;
const CENTRED = { ...centred, backgroundColor: BACKGROUND } as const;
const FILL = { position: 'absolute', ...full } as const;
const PILL = {
  ...row,
  gap: du(6),
  height: du(44),
  borderRadius: du(22),
  paddingHorizontal: du(14),
  backgroundColor: '#A090FF',
} as const;
const TIME = { color: '#FFF', fontSize: du(22), fontWeight: '700' } as const;
