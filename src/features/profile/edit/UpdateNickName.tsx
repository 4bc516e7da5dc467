import { type ReactNode, useEffect, useState } from 'react';
import { LIMITS } from '../../../data/config/limits';
import { G, ke } from '../../../framework';
import { Text, useData, View } from '../../../framework/rx';
import { appUser } from '../../../model/shared/appStores';
import { Button, du, NameField, NavHeader, Page } from '../../../ui';
import { GREY_300, GREY_900, LILAC_BACKGROUND } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';

/** The error message for an invalid name; undefined if it is valid. */
export function faultOf(name: string, current = ''): string | undefined {
  const { LANG } = G;
  if (name === current) return LANG.name_no_repeated;
  if (!name) return LANG.please_input_nickname;
  if (name.length > LIMITS.texts.nickname)
    return ke.STR.placeholder(LANG.max_nickname_length_tips, { num: LIMITS.texts.nickname });
  return undefined;
}

const tellSuccess = (navigation: ScreenProps['navigation']) =>
  ke.MSG.show({ type: 'Notice', msg: G.LANG.update_success }, () => navigation.goBack());

export default function UpdateNickName({ navigation }: ScreenProps): ReactNode {
  useData(G.accCtrl, ['nickname']);
  const { nickname } = G.accCtrl.data;
  const [text, setText] = useState(nickname ?? '');
  const [isSaving, setSaving] = useState(false);
  const [sent, setSent] = useState<string>();
  const hasArrived = !!sent && sent === nickname && sent === text.trim();
  /** The server has changed the name, but its answer was lost. */
  const isSavedUnheard = hasArrived && !isSaving;
  useEffect(() => {
    if (isSavedUnheard) tellSuccess(navigation);
  }, [isSavedUnheard, navigation]);

  const save = (): void => {
    const name = text.trim();
    const fault = faultOf(name, nickname);
    if (fault) return void ke.MSG.show(fault);
    setSaving(true);
    setSent(name);
    appUser.updateUser(
      { nickname: name },
      () => tellSuccess(navigation),
      (error) => {
        if (G.accCtrl.data.nickname === name) ke.quietly(error);
        setSaving(false);
      },
    );
  };
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} />
      <View style={{ padding: du(64), paddingTop: du(40) }}>
        <Text role="heading" style={{ fontSize: du(48), fontWeight: 'bold', color: GREY_900 }}>
          {G.LANG.change_nickname}
        </Text>
        <NameField
          value={text}
          maxLength={LIMITS.texts.nickname}
          placeholder={G.LANG.please_input_nickname}
          aria-label={G.LANG.edit_nickname}
          onChangeText={setText}
          onSubmitEditing={save}
          style={FIELD}
        />
        <Button
          title={G.LANG.confirm}
          disabled={isSaving}
          style={{ width: '100%', height: du(96), marginTop: du(72) }}
          onPress={save}
        />
      </View>
    </Page>
  );
}
const FIELD = { marginTop: du(48), borderBottomWidth: 1, borderBottomColor: GREY_300 } as const;
