import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { type Dlg, ScrollView, Text, View } from '../../../framework/rx';
import { Button, du } from '../../../ui';
import { GREY_900 } from '../../../ui/colours';
import { box, row } from '../../../ui/layout';
import { type CardProps, cardAt, openCard } from '../../../ui/panels/card';
import { countAnswer } from '../events';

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
    <View role="dialog" style={FRAME}>
      <Text role="heading" style={TITLE}>
        {G.LANG.authorization_prompt}
      </Text>
      <ScrollView style={BODY}>
        <Text style={TEXT}>{INDENT + G.LANG.authentication_instructions}</Text>
      </ScrollView>
      <View style={BUTTONS}>
        <Button look="grey" title={G.LANG.think_again} style={BUTTON} onPress={refuse} />
        <Button title={G.LANG.star_agree} style={BUTTON} onPress={agree} />
      </View>
    </View>
  );
}

const FRAME = cardAt(730, 412);
const TITLE = { color: GREY_900, fontSize: du(32), fontWeight: '600', marginVertical: du(44) } as const;
const BODY = { ...box(510, 430), flexGrow: 0 };
const TEXT = { color: GREY_900, fontSize: du(28), lineHeight: du(40), textAlign: 'justify' } as const;
const BUTTONS = { ...row, gap: du(22), marginTop: du(40) };
const BUTTON = box(244, 84);
FaceCheckConsent.show = (props: ConsentProps): Dlg => openCard(FaceCheckConsent, props);
