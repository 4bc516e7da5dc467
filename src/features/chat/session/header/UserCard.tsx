import type { ReactNode } from 'react';
import { worded } from '../../../../data';
import { placeName } from '../../../../data/locale/cities';
import type { RecordOf } from '../../../../data/records';
import { G } from '../../../../framework';
import { Text, useData, View } from '../../../../framework/rx';
import { ChatSource } from '../../../../model/social/chatKinds';
import {
  ButtonShell,
  du,
  FramedAvatar,
  Icon,
  openUser,
  starSignName,
  ThumbnailImage,
  Translated,
} from '../../../../ui';
import { VIOLET } from '../../../../ui/colours';
import { row } from '../../../../ui/layout';
import { distanceOrActivity } from '../../../../ui/people/distance';
import { PaleSexAndAge } from '../../../../ui/people/SexAndAge';
import { shortenText } from '../../../../ui/texts/shorten';
import type { Conversation } from '../Conversation';
import { GROUND } from '../look';

const SHOWN = 1;
const NOT_ON_THE_WALL = [0, 2, 3, 4, 6];
const LONGEST_TEXT = 70;

type Tags = readonly { tagName?: string; status?: number }[] | undefined;
const namesOf = (tags: Tags): string =>
  (tags ?? []).flatMap(({ tagName, status }) => (status === SHOWN && tagName) || []).join(worded('、'));

const Chip = ({ children }: { children: ReactNode }): ReactNode => (
  <View style="CChatUserCard_PersonalInfo_Constellation">
    <Text style="CChatUserCard_PersonalInfo_Constellation_Text">{children}</Text>
  </View>
);
const Fact = ({ icon, children }: { icon: string; children: ReactNode }): ReactNode => (
  <View style="CChatUserCard_VoiceSignature">
    <Icon source={icon} size={du(28)} color={VIOLET} />
    {children}
  </View>
);

type WallCard = RecordOf<'IExpandWallComment'>;
/** The other user's card on the wall, if the conversation started from there. */
function wallCardOf({ user, account }: Conversation): WallCard | undefined {
  const card = user.card as WallCard | undefined;
  const isFromWall = user.chatSource === ChatSource.ExpandeSender && !account.data.followStatus;
  return isFromWall && card?.status && !NOT_ON_THE_WALL.includes(card.status) ? card : undefined;
}

/** The other user's profile, above the first message. */
export function UserCard({ chat }: { chat: Conversation }): ReactNode {
  const { account, isGaming } = chat;
  useData(account);
  const { accountId: userId, remarkName, nickname, constellation, ipCity, ...person } = account.data;
  if (userId === undefined) return null;
  const card = wallCardOf(chat);
  const distance = card && distanceOrActivity(account.data, true);
  const open = () => {
    G.biCommunity.event('visitor_user', { visitor_user_type: 32 });
    openUser({ accountId: userId });
  };
  const tags = namesOf(person.userTags);
  const common = namesOf(person.sameUserTags);
  const hasVoice = !!person.voiceSign?.voiceUrl;
  const { LANG } = G;
  return (
    <View style={['CChat_UserCard_Root', 'CChatUserCard-Root']}>
      <View style="CChatUserCard_UserInfo">
        <FramedAvatar
          data={account}
          size={FACE}
          onPressType={2}
          ignoreVoiceRoomBeHave
          disShowVoiceRoomState={!!person.gameUserBehaviorVo}
        />
        <View style={{ flex: 1, gap: du(10) }}>
          <View style={NAME}>
            <Text numberOfLines={1} style="CChatUserCard_PersonalInfo_Nickname_Text">
              {remarkName || nickname}
            </Text>
            {!isGaming && (
              <ButtonShell hitSlop={du(16)} style={LINK} onPress={open}>
                <Text style="CChatUserCard_ViewHomePageBtn_Text">{LANG.view_the_homepage}</Text>
                <Icon source="common_next" size={du(20)} color="#A7ABBB" />
              </ButtonShell>
            )}
          </View>
          <View style="CChatUserCard_PersonalInfo_Age_Constellation_Position">
            <PaleSexAndAge accountInfoCtrl={account} customHeight={du(34)} />
            {!!constellation && <Chip>{starSignName(constellation)}</Chip>}
            {card
              ? !!distance && <Text style={{ fontSize: du(24), color: '#5F6FB5' }}>{distance}</Text>
              : G.appInfo.isCN && !!ipCity && <Chip>{placeName(ipCity)}</Chip>}
          </View>
        </View>
      </View>
      {card ? (
        <View style="ChatexpandedBottom">
          <Translated
            text={shortenText(card.content ?? '', LONGEST_TEXT)}
            place="扩列卡内容"
            isOff={G.appInfo.isCN || card.lang === G.sdkCfg.appConfigData.rnLang}
            style="ChatexpandedContent"
          />
          {!!card.imageUrl && (
            <ThumbnailImage
              source={card.imageUrl}
              resizeMode="cover"
              style={{ width: du(140), height: du(140), borderRadius: du(20) }}
            />
          )}
        </View>
      ) : (
        (hasVoice || !!tags || !!common) && (
          <View style={FACTS}>
            {hasVoice && (
              <Fact icon="home_voice_start">
                <Text style="CChatUserCard_VoiceSignature_Text">{LANG.voice_signature_chat}</Text>
                <G.CardVoiceSignature accountInfoCtrl={account} />
              </Fact>
            )}
            {!!tags && (
              <Fact icon="mine_label_editor">
                <Text numberOfLines={2} style="CChatUserCard_Tag_Counterparty_Tag_Text">
                  {LANG.counterparty_tag + tags}
                </Text>
              </Fact>
            )}
            {!!common && (
              <Fact icon="mine_label_editor">
                <Text numberOfLines={1} style="CChatUserCard_Tag_Common_Tag_Text">
                  {LANG.common_label + common}
                </Text>
              </Fact>
            )}
          </View>
        )
      )}
    </View>
  );
}

const FACE = 96;
/** The link stands beside the name, so that the line below has room for age, star sign and place. */
const NAME = { ...row, justifyContent: 'space-between', gap: du(16) } as const;
const LINK = { ...row, gap: du(6) } as const;
const FACTS = {
  paddingHorizontal: du(20),
  paddingVertical: du(8),
  borderRadius: du(20),
  backgroundColor: GROUND,
} as const;
