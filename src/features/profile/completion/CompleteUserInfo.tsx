import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { NEWCOMER_GIFT } from '../../../data/config/currency';
import { SEX } from '../../../data/config/sex';
import { dateOf, readDay } from '../../../data/locale/birthdays';
import { G, ke } from '../../../framework';
import { Image, Text, useData, useListener, View } from '../../../framework/rx';
import {
  Button,
  ButtonShell,
  du,
  getBottomSpace,
  getStatusBarHeight,
  Icon,
  type IconName,
  TextField,
  type TextFieldProxy,
} from '../../../ui';
import { GREY_550, GREY_800, GREY_900, PALE_BLUE } from '../../../ui/colours';
import { FormScroll } from '../../../ui/kit/FormScroll';
import { centred, row } from '../../../ui/layout';
import { grownUpToday } from '../../../ui/people/age';
import { Avatar } from './Avatar';
import { resumeFlow } from './acquisition';
import { Completion } from './Completion';

const NAME_LENGTH = 15;
const SUBMIT_WINDOW_MS = 500;

/** The first page for new users, who enter their name, sex and birthday. */
export default function CompleteUserInfo(): ReactNode {
  const [page] = useState(() => new Completion());
  useEffect(() => {
    page.open();
    return () => page.close();
  }, [page]);
  G.usePageFocus(resumeFlow);
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      <Image source="zlws_bg" resizeMode="cover" style={GROUND} />
      <FormScroll contentContainerStyle={BODY} showsVerticalScrollIndicator={false}>
        <Text role="heading" style={GREETING}>
          {G.LANG.lucky_to_meet_you}
        </Text>
        <Avatar page={page} />
        <Room />
        <Name page={page} />
        <Room />
        <SexChoice page={page} />
        <Room />
        <Birthday page={page} />
        <View style={{ flexGrow: 1, minHeight: du(48) }} />
        <Submit page={page} />
      </FormScroll>
    </View>
  );
}

/** Spreads the form over high screens. */
const Room = (): ReactNode => <View style={{ flexGrow: 1, maxHeight: du(56) }} />;

interface Part {
  page: Completion;
}

function Name({ page }: Part): ReactNode {
  const [proxy] = useState<TextFieldProxy>(() => new ke.EmitterProxy());
  useData(page.state, ['nickname']);
  useListener(proxy, ['value'], (value: string | null) => page.type(value ?? ''));
  return (
    <View style={[FIELD, { marginTop: du(48) }]}>
      <TextField
        proxy={proxy}
        value={page.state.data.nickname}
        placeholder={G.LANG.please_input_nickname}
        maxLength={NAME_LENGTH}
        autoComplete="nickname"
        inputStyle="CLoginPhoneChangePsw-font-size-30-1"
        style={{ flex: 1, borderBottomWidth: 0 }}
      />
      {G.appInfo.isCN && (
        <ButtonShell aria-label={G.LANG.suggest_nickname} style={DICE} onPress={page.makeUpName}>
          <Image source="party_dice_5" style={{ width: du(44), height: du(44) }} />
        </ButtonShell>
      )}
    </View>
  );
}

interface Look {
  /** While it is chosen. */
  colour: string;
  words: string;
  icon: IconName;
  text: keyof typeof G.LANG;
}
const LOOKS = {
  man: { colour: '#6D63E6', words: '#FFF', icon: 'common_blue_boy', text: 'boy' },
  woman: { colour: '#F9B4D0', words: '#5E1238', icon: 'common_pink_girl', text: 'girl' },
} as const satisfies Record<keyof typeof SEX, Look>;

function SexChoice({ page }: Part): ReactNode {
  useData(page.state, ['sex']);
  return (
    <>
      <View role="radiogroup" style={{ flexDirection: 'row', gap: du(28), marginTop: du(28) }}>
        {(['man', 'woman'] as const).map((name) => {
          const isChosen = page.state.data.sex === SEX[name];
          const { colour, words, icon, text } = LOOKS[name];
          return (
            <ButtonShell
              key={name}
              role="radio"
              aria-checked={isChosen}
              style={[SEX_BUTTON, isChosen && { backgroundColor: colour, borderColor: colour }]}
              onPress={() => {
                Keyboard.dismiss();
                page.chooseSex(SEX[name]);
              }}
            >
              <Icon source={icon} size={du(40)} color={isChosen ? words : undefined} />
              <Text style={[SEX_TEXT, isChosen && { color: words }]}>{G.LANG[text]}</Text>
            </ButtonShell>
          );
        })}
      </View>
      <Text style={NOTE}>{G.LANG.gender_confirmation}</Text>
    </>
  );
}

function Birthday({ page }: Part): ReactNode {
  useData(page.state, ['birthday']);
  const { birthday } = page.state.data;
  const born = readDay(birthday);
  const choose = () => {
    Keyboard.dismiss();
    G.BirthdayPicker.show({ birthday: born ? dateOf(born) : grownUpToday(), onPickDate: page.chooseBirthday });
  };
  return (
    <>
      <ButtonShell style={[FIELD, { marginTop: du(28) }]} onPress={choose}>
        <Text style={[VALUE, !birthday && { color: GREY_550 }]}>{birthday || G.LANG.click_to_set_birthday}</Text>
        <Image source="arrow_right" style={{ width: du(28), height: du(28) }} />
      </ButtonShell>
      <Text style={NOTE}>{G.LANG.birthday_only_visible_to_you}</Text>
    </>
  );
}

function Submit({ page }: Part): ReactNode {
  useData(page.state, ['sex']);
  const disabled = !page.state.data.sex;
  return (
    <Button
      disabled={disabled}
      duration={SUBMIT_WINDOW_MS}
      titleStyle={{ lineHeight: du(40) }}
      title={
        <>
          {G.LANG.complete}
          <Text style={{ fontSize: du(24), lineHeight: du(32), fontWeight: '400' }}>
            {`\n${G.LANG.immediately_get} `}
            <Text style={{ fontWeight: '700' }}>{NEWCOMER_GIFT.gold}</Text>
            {` ${G.LANG.gold_text}`}
          </Text>
        </>
      }
      style={{ width: '100%', height: du(116) }}
      onPress={page.submit}
    />
  );
}

/** Its rings are centred on the avatar, below any status bar. */
const GROUND = {
  position: 'absolute',
  top: getStatusBarHeight() - du(120),
  left: 0,
  right: 0,
  width: '100%',
  height: du(900),
} as const;
const BODY = {
  flexGrow: 1,
  paddingTop: getStatusBarHeight() + du(72),
  paddingHorizontal: du(60),
  paddingBottom: du(48) + getBottomSpace(),
};
const GREETING = {
  fontSize: du(48),
  lineHeight: du(58),
  fontWeight: 'bold',
  color: GREY_900,
  textAlign: 'center',
} as const;
const FIELD = {
  ...row,
  height: du(104),
  paddingLeft: du(36),
  paddingRight: du(28),
  borderRadius: du(52),
  borderWidth: 1,
  borderColor: PALE_BLUE,
  backgroundColor: '#FFF',
} as const;
const DICE = { padding: du(12) };
const SEX_BUTTON = {
  flex: 1,
  ...centred,
  flexDirection: 'row',
  gap: du(12),
  height: du(104),
  borderRadius: du(52),
  borderWidth: 1,
  borderColor: PALE_BLUE,
  backgroundColor: '#FFF',
} as const;
const SEX_TEXT = { fontSize: du(30), color: GREY_550 };
const VALUE = { flex: 1, marginLeft: du(20), fontSize: du(30), color: GREY_800 };
const NOTE = { fontSize: du(24), color: GREY_550, textAlign: 'center', marginTop: du(16) } as const;
