import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { type Dlg, ScrollView, Text, View } from '../../../framework/rx';
import { Button } from '../../../ui';
import { countAnswer } from '../events';
import { type CardProps, openCard } from '../panels';
import { MainButton } from '../parts';
import { statementStyles as S } from '../sheets';

const INDENT = '\u2003\u2003';

interface ConsentProps {
  /** Called when the user agrees. */
  onBtnPress: () => void;
}

/** Asks for consent before the face check. */
export function FaceCheckConsent({ panel, onBtnPress }: ConsentProps & CardProps): ReactNode {
  const refuse = () => {
    countAnswer('取消');
    panel.close();
  };
  const agree = () => {
    panel.close();
    onBtnPress();
  };
  return (
    <View role="dialog" style={S.card}>
      <Text role="heading" style={S.title}>
        {G.LANG.authorization_prompt}
      </Text>
      <ScrollView style={S.body}>
        <Text style={S.text}>{INDENT + G.LANG.authentication_instructions}</Text>
      </ScrollView>
      <View style={S.buttons}>
        <Button look="grey" title={G.LANG.think_again} style={S.button} onPress={refuse} />
        <MainButton title={G.LANG.star_agree} style={S.button} onPress={agree} />
      </View>
    </View>
  );
}
FaceCheckConsent.show = (props: ConsentProps): Dlg => openCard(FaceCheckConsent, props);
