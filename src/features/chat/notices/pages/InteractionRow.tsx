import { type ComponentRef, Fragment, type ReactNode, useRef } from 'react';
import { formatSeconds, timeFormat } from '../../../../data/locale/times';
import type { ForwardNote } from '../../../../data/records/posts';
import type { Interaction, QuotedComment } from '../../../../data/requests/notices';
import { G, ke } from '../../../../framework';
import { dlgTray, Image, Text, View } from '../../../../framework/rx';
import {
  ButtonShell,
  du,
  ENUM_IMG_SCENE,
  FramedAvatar,
  openUser,
  ThumbnailImage,
  useOwnLanguage,
} from '../../../../ui';
import { CardShell } from '../../../../ui/buttons/CardShell';
import { BACKGROUND, GREY_550, GREY_900, VIOLET_TEXT } from '../../../../ui/colours';
import { showPhotos } from '../../../../ui/media/showPhotos';
import {
  actionOf,
  badgeOf,
  forwardingsOf,
  isDeleted,
  placeOf,
  quoteOf,
  thumbnailOf,
  voiceLengthOf,
  whyClosed,
  wordsOf,
} from './interactions';

function openInteraction(interaction: Interaction, data: object, more: object = {}): void {
  const obstacle = whyClosed(interaction);
  if (obstacle) ke.MSG.show(obstacle);
  else G.moduleMgr.push('PostDetail', { param: { data, ...more } });
}

/** A link to a picture within a text. */
function PictureLink({ photo, scene }: { photo: string; scene: number }): ReactNode {
  const place = useRef<ComponentRef<typeof View>>(null);
  const look = () => showPhotos([photo], { scene, isShowBtnSeeBig: true, tray: dlgTray, entryContainerRef: place });
  return (
    <ButtonShell style={LINK} onPress={look}>
      <View ref={place} collapsable={false}>
        <Image source="look_origin_image" resizeMode="contain" style={{ width: du(32), height: du(32) }} />
      </View>
      <Text style={LINK_TEXT}>{G.LANG.look_picture}</Text>
    </ButtonShell>
  );
}

const isOnlyStickers = (text: string): boolean => G.splitStickers(text).every((item) => 'Resources' in item);

/** The other user's text, with a translation. */
function Words({ comment }: { comment: QuotedComment }): ReactNode {
  const { content = '', photo, inviteAccountInfos } = comment;
  const { words, isTranslated, toggle } = useOwnLanguage(content, '互动消息');
  if (isDeleted(comment)) {
    return <Text style={GONE}>{comment.replyComment ? G.LANG.reply_deleted : G.LANG.comments_deleted}</Text>;
  }
  return (
    <>
      {!!words && <G.MentionText content={words} mentions={inviteAccountInfos} numberOfLines={2} style={WORDS} />}
      {!!photo && <PictureLink photo={photo} scene={ENUM_IMG_SCENE.POST_COMMENT} />}
      {!G.appInfo.isCN && !!content && !isOnlyStickers(content) && (
        <ButtonShell style={LINK} onPress={toggle}>
          <Text style={LINK_TEXT}>{isTranslated ? G.LANG.look_origin : G.LANG.look_translate}</Text>
        </ButtonShell>
      )}
    </>
  );
}

/** The comments at each forwarding of a post. */
const Forwardings = ({ list, interaction }: { list: readonly ForwardNote[]; interaction: Interaction }): ReactNode => (
  <>
    <Text
      numberOfLines={2}
      style={WORDS}
      onPress={() => openInteraction(interaction, { type: interaction.type, id: interaction.postId })}
    >
      {list.map(({ content, userName }, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change their order.
        <Fragment key={at}>
          {at > 0 && <Text style={{ color: VIOLET_TEXT }}>{`//@${userName}:`}</Text>}
          <G.MentionText content={content} mentions={interaction.inviteAccountInfos} />
        </Fragment>
      ))}
    </Text>
    {list.flatMap(({ photo }) =>
      photo ? <PictureLink key={photo} photo={photo} scene={ENUM_IMG_SCENE.POST_FORWARD} /> : [],
    )}
  </>
);

function Body({ interaction }: { interaction: Interaction }): ReactNode {
  const forwardings = forwardingsOf(interaction);
  if (forwardings) return <Forwardings list={forwardings} interaction={interaction} />;
  const words = wordsOf(interaction);
  const quote = quoteOf(interaction);
  return (
    <>
      {/* A recycled row must not keep the translation of another message. */}
      {words && <Words key={`${interaction.commentId} ${interaction.date}`} comment={words} />}
      {!!quote && (
        <View style={QUOTE}>
          <G.MentionText content={quote} mentions={interaction.inviteAccountInfos} numberOfLines={2} style={QUOTED} />
        </View>
      )}
    </>
  );
}

/** An interaction with a post or comment of the user. */
export function InteractionRow({ item: interaction }: { item: Interaction }): ReactNode {
  const { anotherId: accountId, headImage, remarkName, anotherName, date, type, postId } = interaction;
  const thumbnail = thumbnailOf(interaction);
  const voiceLength = voiceLengthOf(interaction);
  const user = { accountId, headImage, nickname: remarkName || anotherName };
  const { type: originType, id: originId } = interaction.originPost ?? {};
  const pictured = interaction.isForward ? { type: originType, id: originId } : { type, id: postId };
  const { commentId } = interaction;
  return (
    <View style={ROW}>
      <View>
        <FramedAvatar data={user} size={76} />
        <Image source={badgeOf(interaction)} style={BADGE} />
      </View>
      <CardShell
        aria-label={`${user.nickname} ${actionOf(interaction)}`}
        activeOpacity={1}
        style={MAIN}
        onPress={() => openInteraction(interaction, { type, id: placeOf(interaction) }, { commentId })}
      >
        <Text numberOfLines={2} style={{ fontSize: du(28), lineHeight: du(40), color: GREY_900 }}>
          <Text style={{ fontWeight: '600' }} onPress={() => openUser(user)}>
            {ke.isolated(user.nickname)}
          </Text>
          <Text style={{ color: GREY_550 }}> {actionOf(interaction)}</Text>
        </Text>
        <Body interaction={interaction} />
        <Text style={{ fontSize: du(24), color: GREY_550 }}>{date ? timeFormat(date) : ''}</Text>
      </CardShell>
      {thumbnail && (
        <ButtonShell aria-label={G.LANG.post} onPress={() => openInteraction(interaction, pictured)}>
          <ThumbnailImage
            resizeMode="cover"
            source={{ uri: G.MEDIA.getMediaRealPath(thumbnail, ENUM_IMG_SCENE.POST_MESSAGE) }}
            style={THUMBNAIL}
          />
        </ButtonShell>
      )}
      {voiceLength !== undefined && (
        <View style={VOICE}>
          <Image
            source="voice_icon"
            resizeMode="contain"
            style={{ width: du(22), height: du(24), tintColor: '#FFF' }}
          />
          <Text style={{ fontSize: du(24), color: '#FFF' }}>{formatSeconds(voiceLength)}</Text>
        </View>
      )}
    </View>
  );
}

const ROW = {
  flexDirection: 'row',
  gap: du(20),
  marginTop: du(16),
  marginHorizontal: du(32),
  paddingHorizontal: du(24),
  paddingVertical: du(26),
  borderRadius: du(32),
  backgroundColor: '#FFF',
} as const;
const BADGE = { position: 'absolute', left: du(48), top: du(48), width: du(34), height: du(34) } as const;
const MAIN = { flex: 1, gap: du(10) } as const;
const WORDS = { fontSize: du(26), lineHeight: du(38), color: GREY_900 };
const GONE = {
  alignSelf: 'flex-start',
  paddingHorizontal: du(14),
  borderRadius: du(8),
  backgroundColor: BACKGROUND,
  fontSize: du(24),
  lineHeight: du(42),
  color: GREY_550,
} as const;
const QUOTE = { borderLeftWidth: 2, borderLeftColor: '#E9E9E9', paddingLeft: du(16) };
const QUOTED = { fontSize: du(26), lineHeight: du(34), color: GREY_550 };
const LINK = { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: du(8) } as const;
const LINK_TEXT = { fontSize: du(24), lineHeight: du(34), color: VIOLET_TEXT };
const THUMBNAIL = { width: du(112), height: du(112), borderRadius: du(20) };
const VOICE = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
  gap: du(8),
  width: du(120),
  height: du(50),
  borderRadius: du(25),
  backgroundColor: VIOLET_TEXT,
} as const;
