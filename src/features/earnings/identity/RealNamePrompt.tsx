import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { type Dlg, Text, View } from '../../../framework/rx';
import { IDENTITY, identityState } from '../../../model/account/identity';
import { Button } from '../../../ui';
import { countAnswer } from '../events';
import { type CardProps, openCard } from '../panels';
import { MainButton } from '../parts';
import { promptStyles as S } from '../sheets';
import { verifyFace } from './faceCheck';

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
    <View role="dialog" style={S.card}>
      <Text role="heading" style={S.title}>
        {G.LANG.reminder}
      </Text>
      <Text style={S.text}>{owesFace ? G.LANG.party_verified_1 : content}</Text>
      <View style={S.buttons}>
        <Button look="grey" title={G.LANG.cancel} style={S.cancel} onPress={refuse} />
        <MainButton title={G.LANG.btn_certification} style={S.go} onPress={go} />
      </View>
      {party && <Text style={S.note}>{G.LANG.underage_prohibit}</Text>}
    </View>
  );
}
RealNamePrompt.show = (props: PromptProps): Dlg => openCard(RealNamePrompt, props, 'CWithdrawGoRealName-Shade');
