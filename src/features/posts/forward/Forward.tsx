import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { TextInput as Input } from 'react-native';
import { LIMITS } from '../../../data/config/limits';
import { G, ke } from '../../../framework';
import { Image, KeyboardAvoidingView, ScrollView, Text, useData, useHear, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { ButtonShell, du, Icon, Page, ThumbnailImage, useThisPage } from '../../../ui';
import { GREY_550, GREY_700, LILAC, LILAC_BACKGROUND } from '../../../ui/colours';
import { useKeptPage } from '../../../ui/panels';
import type { ScreenProps } from '../../../ui/screen';
import {
  authorNameOf,
  authorOf,
  isHidden,
  mentionsOf,
  notesOf,
  type PostRecord,
  picturesOf,
  videoOf,
  voiceOf,
  wordsOf,
} from '../post';
import { PublishHeader } from '../publish/PublishHeader';
import { LINK, PostRichText } from '../text/PostRichText';
import { VoiceButton } from '../voice/VoiceButton';
import { AddSingleImageItem } from '../writing/AddSingleImageItem';
import { Field, Paper } from '../writing/Field';
import { MentionFriendPicker } from '../writing/MentionFriendPicker';
import { MentionTool, Toolbar } from '../writing/Tool';
import { unsentTo } from '../writing/unsent';
import { GonePost } from './ForwardOriginPost';
import { ForwardTrend } from './ForwardTrend';
import { forwardPost } from './forwardPost';

const CARD = 3;

/** Forwards a post to the user's followers, with a comment. */
export default function Forward({
  route,
  navigation,
}: ScreenProps<{ data: PostRecord; originPost?: PostRecord }>): ReactNode {
  const { data, originPost } = route.params;
  const origin = originPost ?? data;
  // The game's ball and notices close this page without a question.
  const [writing] = useState(() => unsentTo(`forward ${data.id}`, LIMITS.texts.forward));
  useData(writing, ['query', 'text', 'photo', 'isSending']);
  const { photo, isSending = false } = writing.data;
  const discard = (): void => {
    if (!isSending) writing.clear();
    navigation.goBack();
  };
  const leave = useKeptPage({ setOptions: navigation.setOptions, goBack: discard }, !isSending && !writing.isEmpty);
  const field = useRef<Input>(null);
  const here = useThisPage();
  useEffect(() => {
    G.NativeUtil.inputResize(0);
    ke.send('ON_SOULCARD_CLOSE', { from: CARD });
  }, []);

  useHear({
    event_close_detail_page: (gone) => {
      if (isSame(gone, data.id)) here.leave();
    },
  });

  const publish = async (): Promise<void> => {
    if (!(await writing.send(() => forwardPost(writing, data, origin)))) return;
    ke.MSG.show(G.LANG.forward_success);
    here.leave();
  };
  const notes = notesOf(data);
  const isChoosing = writing.data.query !== undefined;
  return (
    <Page style={{ backgroundColor: '#FFF' }}>
      <PublishHeader title={G.LANG.forward} isReady={!isSending} onCancel={leave} onPublish={() => void publish()} />
      <KeyboardAvoidingView behavior="padding" pointerEvents={isSending ? 'none' : 'auto'} style={{ flex: 1 }}>
        <Field
          autoFocus
          inputRef={field}
          writing={writing}
          editable={!isSending}
          placeholder={G.LANG.share_placeholder}
          tallest={du(300)}
          style={WORDS}
        />
        {isChoosing ? (
          <MentionFriendPicker writing={writing} field={field} />
        ) : (
          <ScrollView contentContainerStyle={{ flexGrow: 1 }}>
            <Paper field={field} style={{ gap: du(28), padding: du(32) }}>
              {notes.length > 0 && (
                <View style={QUOTE}>
                  <ForwardTrend
                    isNamed
                    forwardList={notes}
                    inviteAccountInfos={mentionsOf(data)}
                    style={QUOTED_WORDS}
                  />
                </View>
              )}
              {photo ? (
                <AddSingleImageItem photo={photo} style={PICTURE} onDelete={() => writing.attach(undefined)} />
              ) : (
                <ButtonShell aria-label={G.LANG.add_image} style={[PICTURE, ADD]} onPress={writing.pickPhoto}>
                  <Icon source="common_camera" size={du(52)} color={GREY_550} />
                  <Text style={{ fontSize: du(24), color: GREY_550 }}>{G.LANG.add_image}</Text>
                </ButtonShell>
              )}
              {isHidden(origin) ? <GonePost /> : <Summary post={origin} />}
            </Paper>
          </ScrollView>
        )}
        <Toolbar>
          <MentionTool writing={writing} field={field} />
        </Toolbar>
      </KeyboardAvoidingView>
    </Page>
  );
}

/** A summary of the forwarded post. */
function Summary({ post }: { post: PostRecord }): ReactNode {
  const video = videoOf(post);
  const voice = voiceOf(post);
  const picture = video?.coverPhotoUrl ?? picturesOf(post)[0] ?? authorOf(post).headImage;
  return (
    <View style={BOX}>
      {!!picture && (
        <ButtonShell
          aria-label={video ? G.LANG.continue_play_video : G.LANG.image}
          disabled={!video}
          style={THUMBNAIL}
          onPress={() => G.moduleMgr.push('VideoDetail', { param: { data: post } })}
        >
          <ThumbnailImage source={picture} resizeMode="cover" style={{ width: '100%', height: '100%' }} />
          {video && (
            <View style={SIGN}>
              <Image source="play" tintColor="#FFF" style={{ width: du(44), height: du(44) }} />
            </View>
          )}
        </ButtonShell>
      )}
      <View style={{ flex: 1, gap: du(12), justifyContent: 'center' }}>
        <Text numberOfLines={voice ? 1 : 3} style={QUOTED_WORDS}>
          <Text style={LINK}>{`@${authorNameOf(post)}: `}</Text>
          {!!post.title && <Text style={{ fontWeight: 'bold' }}>{`${post.title}\n`}</Text>}
          <PostRichText content={wordsOf(post)} inviteAccountInfos={mentionsOf(post)} />
        </Text>
        {voice && <VoiceButton voice={voice} postId={post.id} customStyle={{ width: du(420) }} />}
      </View>
    </View>
  );
}

const WORDS = {
  minHeight: du(130),
  fontSize: du(32),
  lineHeight: du(48),
  paddingHorizontal: du(32),
  paddingTop: du(24),
};
const QUOTE = { paddingLeft: du(20), borderLeftWidth: du(4), borderColor: LILAC };
const QUOTED_WORDS = { fontSize: du(27), lineHeight: du(40), color: GREY_700 };
const PICTURE = { width: du(200), height: du(200), borderRadius: du(20) };
const ADD = { alignItems: 'center', justifyContent: 'center', gap: du(12), backgroundColor: LILAC_BACKGROUND } as const;
const BOX = {
  flexDirection: 'row',
  gap: du(20),
  padding: du(20),
  borderRadius: du(24),
  backgroundColor: LILAC_BACKGROUND,
} as const;
const THUMBNAIL = { width: du(136), height: du(136), borderRadius: du(16), overflow: 'hidden' } as const;
const SIGN = {
  position: 'absolute',
  width: '100%',
  height: '100%',
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'rgba(0,0,0,0.25)',
} as const;
