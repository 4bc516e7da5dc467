import { type ReactNode, useState } from 'react';
import { LIMITS } from '../../data/config/limits';
import { SEX } from '../../data/config/sex';
import { G } from '../../framework';
import { Image, ScrollView, TextInput, useData, View } from '../../framework/rx';
import { Button, ButtonShell, du, Icon, sexIcon, Translated } from '../../ui';
import { LILAC } from '../../ui/colours';
import { ACTION, FIELD, INPUT, Letter } from './Letter';
import type { SkyProps } from './StarrySky';

const LONGEST = LIMITS.star.longest;

function report(): void {
  const { id: uuId, content } = G.starrySkyCtrl.data;
  const params = { uuId, reportType: '0', reportSource: 'note' as const };
  const param = { params, reportSuccess: () => {}, content: { title: content, content } };
  G.moduleMgr.push('Report', { param });
}

/** A stranger's anonymous message; the user can answer it or let it go. */
export function ReceivedStar({ starCtrl: sky }: SkyProps): ReactNode {
  const [text, setText] = useState('');
  useData(sky, ['isSending']);
  const { isSending } = sky.data;
  const { content, sex, lang } = G.starrySkyCtrl.data;
  return (
    <Letter starCtrl={sky} onClose={() => sky.throwBack()}>
      <View style={FACE}>
        <Image source={`home_star_anonymous_${sex === SEX.man ? 'boy' : 'girl'}`} style={HEAD} />
        <View style={SEX_SIGN}>
          <Icon source={sexIcon(sex)} size={du(32)} />
        </View>
      </View>
      <ButtonShell aria-label={G.LANG.report} hitSlop={du(16)} style={REPORT} onPress={report}>
        <Icon source="home_star_report" size={du(40)} />
      </ButtonShell>
      <ScrollView style={{ maxHeight: du(260), flexGrow: 0 }}>
        <Translated
          text={content ?? ''}
          place="星光内容"
          isOff={!G.isZirvol || !lang || lang === G.sdkCfg.appConfigData.rnLang}
          style={WORDS}
          linkStyle={{ color: LILAC, textAlign: 'center' }}
        />
      </ScrollView>
      <View style={[FIELD, { marginTop: du(28) }]}>
        <TextInput
          multiline
          maxLength={LONGEST}
          value={text}
          placeholder={G.LANG.i_want_say}
          aria-label={G.LANG.i_want_say}
          onChangeText={setText}
          style={[INPUT, { height: du(130) }]}
        />
      </View>
      <Button
        title={G.LANG.reply}
        disabled={!text.trim() || isSending}
        style={ACTION}
        onPressIn={sky.ring}
        onPress={() => sky.reply(text)}
      />
    </Letter>
  );
}
const FACE = {
  alignSelf: 'center',
  marginTop: -du(150),
  marginBottom: du(24),
} as const;
const HEAD = {
  width: du(160),
  height: du(160),
  borderRadius: du(80),
  borderWidth: du(6),
  borderColor: '#EFECFF',
} as const;
const SEX_SIGN = {
  position: 'absolute',
  right: du(4),
  bottom: du(4),
  padding: du(4),
  borderRadius: du(20),
  backgroundColor: '#FFF',
} as const;
const REPORT = { position: 'absolute', top: du(24), right: du(24) } as const;
const WORDS = { color: '#473E78', fontSize: du(30), lineHeight: du(44), textAlign: 'center' } as const;
