import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../framework';
import { Image, ImageBackground, Text, TouchableOpacity } from '../../../framework/rx';
import { STORAGE_KEY } from '../../../model/storage/keys';
import { CSTYLE, du } from '../../../ui';
import { DIVIDER, VIOLET_TEXT } from '../../../ui/colours';
import { isRatingPossible } from '../../../ui/community/offerRating';
import { useOnce } from '../../../ui/useOnce';
import { Card } from './Card';
import { rate, reportAnswer } from './rating';

interface EvaluateProps {
  visible?: boolean;
  close: () => void;
  navigation?: { navigate(name: string): void };
}

/** Asks for a rating, if the server allows it; otherwise makes way for other dialogs. */
export function EvaluateModal({ visible, close, navigation = G.moduleMgr }: EvaluateProps): ReactNode {
  const [isAllowed, setAllowed] = useState(false);
  useOnce(() => {
    const decide = (reply?: unknown): void => {
      const { praisePopup } = ke.recordFromJson<{ praisePopup: string }>(reply);
      if (praisePopup === '1' && isRatingPossible()) setAllowed(true);
      else close();
    };
    G.APIClient.queryConfig().then(decide, ke.regardless(decide));
    void G.LocalStorage.setItem(STORAGE_KEY.EVALUATE, '0');
  });

  const rows: [text: string, choose: () => void, icon?: string][] = [
    [G.LANG.Praise_popup_2, rate, 'icon_praised'],
    [
      G.LANG.Praise_popup_feedback,
      () => {
        navigation.navigate('Service');
        reportAnswer('反馈问题');
      },
    ],
    [G.LANG.Praise_popup_no, () => reportAnswer('下次再说')],
  ];
  return (
    <Card visible={visible && isAllowed} width={590} label={G.LANG.Praise_popup_2}>
      <ImageBackground source="praise_bg" resizeMode="cover" style={HEAD} imageStyle={ROUND}>
        <Image source="dy/animation/gift/18003.png" resizeMode="contain" style={{ width: du(150), height: du(150) }} />
      </ImageBackground>
      <Text style={[CSTYLE.FS_30, CSTYLE.C_222, INVITATION]}>{G.LANG.Praise_popup_1}</Text>
      {rows.map(([text, choose, icon], index) => (
        <TouchableOpacity
          key={text}
          accessibilityRole="button"
          style={ROW}
          onPress={() => {
            close();
            choose();
          }}
        >
          {!!icon && <Image source={icon} style={{ width: du(36), height: du(36) }} />}
          <Text style={[CSTYLE.FS_30, { color: index ? '#6E6E6E' : VIOLET_TEXT }]}>{text}</Text>
        </TouchableOpacity>
      ))}
    </Card>
  );
}
const ROUND = { borderTopLeftRadius: 15, borderTopRightRadius: 15 };
const HEAD = { width: '100%', height: du(223), alignItems: 'center', justifyContent: 'center' } as const;
const INVITATION = { textAlign: 'center', lineHeight: du(44), margin: du(36) } as const;
const ROW = {
  height: du(100),
  flexDirection: 'row',
  gap: du(12),
  alignItems: 'center',
  justifyContent: 'center',
  borderTopWidth: 1,
  borderTopColor: DIVIDER,
} as const;
