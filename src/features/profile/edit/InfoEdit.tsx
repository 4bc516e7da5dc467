import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { LIMITS } from '../../../data/config/limits';
import { SEX } from '../../../data/config/sex';
import { dateOf, readDay, writeDay } from '../../../data/locale/birthdays';
import { placeName } from '../../../data/locale/cities';
import { formatDay } from '../../../data/locale/times';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { appUser } from '../../../model/shared/appStores';
import { ButtonShell, du, Group, getBottomSpace, HeadImage, MultilineInput, NavHeader, Page } from '../../../ui';
import { GREY_550, GREY_800, LILAC_BACKGROUND } from '../../../ui/colours';
import { FormScroll, GROWING } from '../../../ui/kit/FormScroll';
import { centred, noRing } from '../../../ui/layout';
import { useFresh } from '../../../ui/pages/useFresh';
import { grownUpToday } from '../../../ui/people/age';
import type { ScreenProps } from '../../../ui/screen';
import { useOnce } from '../../../ui/useOnce';
import { openTags } from '../tags/ownTags';
import { isShown } from '../tags/TagChoice';
import { useOwnTags } from '../tags/useTags';
import { changeAvatar } from './avatar';
import { Row } from './rows';

const FROM_HERE = '个人资料编辑页';

function openVoice(): void {
  if (G.isMiniAppOpen) ke.MSG.show(CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT);
  else if (G.accCtrl.data.newVoiceSign?.voiceUrl) ke.MSG.show(CFG_ID.c_msgCode.AUDIT_MEDIA);
  else G.moduleMgr.navigate('ChangeAudio');
}

function pickBirthday(birthday = grownUpToday()): void {
  const onPickDate = (date: Date) => appUser.updateUser({ birthday: writeDay(date) });
  G.BirthdayPicker.show({ birthday, onPickDate });
}

/** Edits the user's profile; each change is saved immediately. */
export default function InfoEdit({ route, navigation }: ScreenProps<{ callback?: () => void }>): ReactNode {
  const { callback } = route.params;
  // Another phone may have changed the profile.
  useFresh(() => G.accCtrl.getUserInfo(G.accCtrl.data.id ?? '', 'normal', undefined, ke.quietly));
  useData(G.accCtrl, ['nickname', 'sex', 'birthday', 'signature', 'newVoiceSign', 'province', 'city']);
  const tags = useOwnTags();
  useData(tags, ['tagList']);

  const { LANG } = G;
  const { nickname, signature, province, city, newVoiceSign } = G.accCtrl.data;
  const sex = Number(G.accCtrl.data.sex);
  const born = readDay(G.accCtrl.data.birthday);
  const birthday = born && dateOf(born);
  const hasTags = (tags.data.tagList ?? []).some(isShown);
  const leave = () => {
    callback?.();
    navigation.goBack();
  };
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} leftOnPress={leave} center={LANG.personal_data} />
      <FormScroll contentContainerStyle={{ paddingBottom: BOTTOM }}>
        <Avatar />
        <Group>
          <Row label={LANG.edit_nickname} value={nickname ?? ''} onPress={() => G.moduleMgr.push('UpdateNickName')} />
          {G.appInfo.isCN && (
            <Row
              label={LANG.city}
              value={[province, city].flatMap((place) => (place ? placeName(place) : [])).join(' ') || LANG.not_set}
              isOpen={!city}
              onPress={() =>
                G.CityPicker.show({
                  from: { province, city },
                  onPickDate: (place) => appUser.updateUser({ ...place }),
                })
              }
            />
          )}
          <Row
            label={LANG.edit_sex}
            value={SEX_NAMES[sex] ? LANG[SEX_NAMES[sex]] : sex ? LANG.gender_unknow : LANG.please_select_gender}
          />
          <Row
            label={LANG.personality_tag_2}
            value={hasTags ? LANG.tag_modification : LANG.tag_edit}
            isOpen={!hasTags}
            onPress={() => openTags(tags, FROM_HERE)}
          />
          <Row
            label={LANG.voice_signature}
            value={newVoiceSign?.voiceUrl ? LANG.in_review : LANG.voice_signature_btn_no}
            isOpen={!!newVoiceSign?.voiceUrl}
            onPress={openVoice}
          />
          <Row
            label={LANG.edit_birthday}
            value={birthday ? formatDay(birthday.getTime()) : LANG.not_set}
            isOpen={!birthday}
            onPress={() => pickBirthday(birthday)}
          />
        </Group>
        <Signature saved={signature ?? ''} />
      </FormScroll>
    </Page>
  );
}
const SEX_NAMES: Readonly<Record<number, 'boy' | 'girl'>> = { [SEX.man]: 'boy', [SEX.woman]: 'girl' };

function Avatar(): ReactNode {
  useData(G.accCtrl, ['headImage', 'newHeadImage', 'sex']);
  const { newHeadImage, headImage, sex } = G.accCtrl.data;
  const shown = { headImage: newHeadImage || headImage, sex };
  return (
    <ButtonShell aria-label={G.LANG.update_avatar} style={HEAD} onPress={changeAvatar}>
      <View>
        <HeadImage data={shown} size={SIDE} defaultStyle={1} />
        {newHeadImage ? (
          <View style={COVER}>
            <Text style={{ color: '#FFF', fontSize: du(26), fontWeight: 'bold' }}>{G.LANG.in_review}</Text>
          </View>
        ) : (
          <Image source="zlws_xj" style={CAMERA} />
        )}
      </View>
      <Text style={{ marginTop: du(20), fontSize: du(26), color: GREY_550 }}>{G.LANG.update_avatar}</Text>
    </ButtonShell>
  );
}

/**
 * Saved when the field loses the focus, at the latest when the page closes. Until the server has the text, it survives
 * a restart of the app.
 */
function Signature({ saved }: { saved: string }): ReactNode {
  const [place] = useState(() => `signature_${G.accCtrl.data.accountId}`);
  const [start, setStart] = useState(saved);
  const text = useRef(start);
  const last = useRef(saved);
  const [length, setLength] = useState(start.length);
  const fill = useCallback((next: string): void => {
    text.current = next;
    setStart(next);
    setLength(next.length);
  }, []);
  const save = useRef(() => {
    const typed = text.current;
    const signature = typed.replace(/^[\r\n]+|[\r\n]+$/g, '');
    const forget = () => text.current === typed && void G.LocalStorage.removeItem(place);
    if (signature === last.current) return void forget();
    const before = last.current;
    last.current = signature;
    appUser.updateUser({ signature }, forget, () => {
      last.current = before;
    });
  });
  useOnce(() => {
    void G.LocalStorage.getItem(place).then((unsaved) => {
      if (unsaved !== null && text.current === last.current) fill(unsaved);
    });
    return () => save.current();
  });
  useEffect(() => {
    // Another phone may have changed the text; input that has already begun here is kept.
    if (saved === last.current || text.current !== last.current) return;
    last.current = saved;
    fill(saved);
  }, [saved, fill]);
  return (
    <Group>
      <View style={{ paddingHorizontal: du(32), paddingVertical: du(28) }}>
        <Text style={{ fontSize: du(30), color: GREY_800 }}>{G.LANG.edit_personal}</Text>
        <View onBlur={() => save.current()}>
          <MultilineInput
            {...GROWING}
            key={start}
            value={start}
            maxLength={LIMITS.texts.signature}
            placeholder={G.LANG.please_input_signature}
            onChangeText={(typed) => {
              text.current = typed;
              setLength(typed.length);
              void G.LocalStorage.setItem(place, typed);
            }}
            style={INPUT}
          />
        </View>
        <Text
          style={{ alignSelf: 'flex-end', marginTop: du(12), fontSize: du(22), color: GREY_550 }}
        >{`${length}/${LIMITS.texts.signature}`}</Text>
      </View>
    </Group>
  );
}

const SIDE = 165;
const BOTTOM = getBottomSpace() + du(80);
const HEAD = { alignItems: 'center', paddingTop: du(48), paddingBottom: du(24) } as const;
const COVER = {
  position: 'absolute',
  ...centred,
  width: du(SIDE),
  height: du(SIDE),
  borderRadius: du(SIDE / 2),
  backgroundColor: 'rgba(0,0,0,0.3)',
} as const;
const CAMERA = {
  position: 'absolute',
  right: 0,
  bottom: 0,
  width: du(52),
  height: du(52),
  borderWidth: 2,
  borderColor: LILAC_BACKGROUND,
  borderRadius: du(26),
} as const;
const INPUT = {
  minHeight: du(180),
  marginTop: du(16),
  padding: du(20),
  borderRadius: du(16),
  backgroundColor: LILAC_BACKGROUND,
  fontSize: du(28),
  color: GREY_800,
  lineHeight: du(40),
  ...noRing,
} as const;
