import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { Text } from '../../../framework/rx';
import { STORAGE_KEY } from '../../../model/storage/keys';
import { du } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { ChoiceRow, Group, SettingsPage } from '../../../ui/kit/rows';
import type { ScreenProps } from '../../../ui/screen';

/** When videos and GIFs play automatically; the position in the list is the stored value. */
const CHOICES = ['mobile_or_wifi', 'only_wifi', 'close'] as const;

export default function BrowseSetting({ navigation }: ScreenProps): ReactNode {
  const [chosen, setChosen] = useState<string | null>(null);
  useEffect(() => {
    void G.LocalStorage.getItem(STORAGE_KEY.AUTO_PLAY_CFG).then((stored) => setChosen(stored ?? null));
  }, []);
  const choose = (value: number) => {
    setChosen(String(value));
    void G.LocalStorage.setItem(STORAGE_KEY.AUTO_PLAY_CFG, String(value));
    G.settingInfoCtrl.setData({ autoPlayFlag: value });
  };
  return (
    <SettingsPage title={G.LANG.browse_setting} navigation={navigation}>
      <Text style={{ fontSize: du(26), color: GREY_550, margin: du(32), marginBottom: 0 }}>
        {G.LANG.auto_play_gif_video}
      </Text>
      <Group>
        {CHOICES.map((text, value) => (
          <ChoiceRow
            key={text}
            label={G.LANG[text]}
            isChosen={chosen === String(value)}
            onPress={() => choose(value)}
          />
        ))}
      </Group>
    </SettingsPage>
  );
}
