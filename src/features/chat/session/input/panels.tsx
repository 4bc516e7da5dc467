import type { ReactNode } from 'react';
import { G, ke } from '../../../../framework';
import { Image, ScrollView, Text, useData, View } from '../../../../framework/rx';
import { ButtonShell, du } from '../../../../ui';
import { entrancePicture } from '../../games/entrancePicture';
import type { Conversation } from '../Conversation';
import { sendVideo } from '../media';
import { type Game, inviteToParty } from './invite';

const OFFERED = 1;

const Tile = ({ picture, title, onPress }: { picture: ReactNode; title: string; onPress: () => void }): ReactNode => (
  <ButtonShell aria-label={title} style="CChat_GameInvitedModal_Wrapper" onPress={onPress}>
    {picture}
    <Text numberOfLines={2} style="CChat_GameInvitedModal_Text">
      {title}
    </Text>
  </ButtonShell>
);

/** Further actions that don't fit into the bar. */
export function MorePanel({ chat }: { chat: Conversation }): ReactNode {
  const { exchange_answers, video } = G.LANG;
  const icon = (source: string) => (
    <View style="CChat_GameInvitedModal_Icon">
      <Image source={source} resizeMode="contain" style={{ width: du(60), height: du(60) }} />
    </View>
  );
  return (
    <View style="CChat_GameInvitedModal">
      <Tile
        picture={icon('message_exchange_answer')}
        title={exchange_answers}
        onPress={() => chat.askQuestion('聊天更多面板')}
      />
      {G.appInfo.isCN && <Tile picture={icon('message_video')} title={video} onPress={() => sendVideo(chat)} />}
    </View>
  );
}

/** Games to which the other user can be invited. */
export function GamePanel({ chat }: { chat: Conversation }): ReactNode {
  useData(G.dataInfoCtrl, ['gameTypeList']);
  const games: readonly Game[] = ke.ARR.sort([...(G.dataInfoCtrl.data.gameTypeList ?? [])], ['sort']);
  // The first entry is for talking only and has no invitation.
  const offered = games.slice(1).filter(({ status }) => status === OFFERED);
  return (
    <ScrollView>
      <View style="CChat_GameInvitedModal">
        {offered.map((game) => {
          const { id, webGameUiLocation, partyTypeName = '' } = game;
          return (
            <Tile
              key={id}
              picture={
                <Image
                  source={entrancePicture(webGameUiLocation)}
                  resizeMode="cover"
                  style="CChat_GameInvitedModal_Icon"
                />
              }
              title={partyTypeName}
              onPress={() => inviteToParty(chat, game)}
            />
          );
        })}
      </View>
    </ScrollView>
  );
}
