import type { ReactNode } from 'react';
import { G } from '../../framework';
import { type Dlg, Text, View } from '../../framework/rx';
import { IDENTITY, identityState } from '../../model/account/identity';
import { Button, du } from '../../ui';
import { GREY_550, GREY_900 } from '../../ui/colours';
import { box, row } from '../../ui/layout';
import { CARD, type CardProps, openCard } from '../../ui/panels/card';
import { countAnswer } from './events';
import { verifyFace } from './face/faceCheck';

interface PromptProps {
  content: string;
  /** The user wants to create a party. */
  party?: boolean;
}

/** Asks users without a verified identity for their card or a face check. */
export function RealNamePrompt({ panel, content, party = false }: PromptProps & CardProps): ReactNode {
  const owesFace = identityState() === IDENTITY.owesFace;
  const refuse = () => {
    countAnswer('取消');
    panel.close();
  };
  const go = () => {
    countAnswer('去认证');
    panel.close();
    if (owesFace) verifyFace({ move: 'push' });
    else G.moduleMgr.push('CPagCWithdrawVerified', { param: { isOpenParty: party } });
  };
  return (
    <View role="dialog" style={FRAME}>
      <Text role="heading" style={TITLE}>
        {G.LANG.reminder}
      </Text>
      <Text style={TEXT}>{owesFace ? G.LANG.party_verified_1 : content}</Text>
      <View style={BUTTONS}>
        <Button look="grey" title={G.LANG.cancel} style={CANCEL} onPress={refuse} />
        <Button title={G.LANG.btn_certification} style={GO} onPress={go} />
      </View>
      {party && <Text style={NOTE}>{G.LANG.underage_prohibit}</Text>}
    </View>
  );
}

const FRAME = { ...CARD, height: du(462) };
const TITLE = {
  color: GREY_900,
  fontSize: du(32),
  fontWeight: '600',
  marginTop: du(48),
  marginBottom: du(32),
} as const;
const TEXT = {
  color: GREY_900,
  fontSize: du(28),
  width: du(500),
  height: du(136),
  lineHeight: du(42),
  textAlign: 'center',
} as const;
const BUTTONS = { ...row, gap: du(24) };
const CANCEL = box(236, 84);
const GO = box(240, 84);
const NOTE = { color: GREY_550, fontSize: du(24), marginTop: du(22) };
RealNamePrompt.show = (props: PromptProps): Dlg => openCard(RealNamePrompt, props, 'CWithdrawGoRealName-Shade');
