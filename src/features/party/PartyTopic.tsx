import type { ReactNode } from 'react';
import { worded } from '../../data';
import { Image, ImageBackground, ScrollView, Text, View } from '../../framework/rx';
import { du, NavHeader, Page } from '../../ui';
import { GREY_800 } from '../../ui/colours';
import { centred } from '../../ui/layout';
import type { ScreenProps } from '../../ui/screen';

/** Announces a future feature: players will be able to suggest questions. */
export default function PartyTopic({ navigation }: ScreenProps): ReactNode {
  return (
    <Page style={{ backgroundColor: '#FFF' }}>
      <NavHeader
        navigation={navigation}
        center={worded('有奖征题')}
        right={<Image source="party_question_record" tintColor={GREY_800} style={RECORD} />}
      />
      <ImageBackground source="party_prize_rule_bg" resizeMode="cover" style={RULE}>
        <View style={{ width: du(400), gap: du(13) }}>
          <Text style={{ fontSize: du(26), fontWeight: 'bold', color: 'white' }}>
            {worded('给你一次机会，决定晴果语音房玩家玩什么？')}
          </Text>
          <ScrollView style={{ height: du(78) }}>
            <Text style={{ fontSize: du(22), lineHeight: du(34), color: 'white' }}>
              {worded('征题即将开始，先想好你最想在派对里被问到的问题吧。')}
            </Text>
          </ScrollView>
        </View>
      </ImageBackground>
      <View style={COUNT}>
        <Text style={{ fontSize: du(34), fontWeight: 'bold', color: GREY_800 }}>0</Text>
      </View>
    </Page>
  );
}

const RECORD = { width: du(36), height: du(36), marginRight: du(32) };
const RULE = { width: '100%', height: du(330), marginTop: du(20), marginBottom: du(34), ...centred } as const;
const COUNT = { height: 50, backgroundColor: '#FFD84D', ...centred } as const;
