import type { ReactNode } from 'react';
import { Pressable } from 'react-native';
import { G, type ke } from '../../../framework';
import { Image, Text, TouchableOpacity, useData, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { Terms } from '../../../ui/texts/Terms';

interface Agreement {
  isAgreeAgreement: boolean;
  isShowAgreementTips: boolean;
}

/** The checkbox for the agreements, which is required for a login. */
export function AgreementTick({ operCtrl }: { operCtrl: ke.Emitter<Agreement> }): ReactNode {
  useData(operCtrl, ['isAgreeAgreement', 'isShowAgreementTips']);
  const { isAgreeAgreement, isShowAgreementTips } = operCtrl.data;
  const { LANG } = G;
  const turn = () => operCtrl.setData({ isAgreeAgreement: !isAgreeAgreement, isShowAgreementTips: false });
  return (
    <View style={ROW}>
      {isShowAgreementTips && (
        <View role="alert" style={TIP}>
          <Text style={TIP_TEXT}>{LANG.login_after_agreeing}</Text>
          <View style={TIP_POINT} />
        </View>
      )}
      <TouchableOpacity
        role="checkbox"
        aria-checked={!!isAgreeAgreement}
        aria-label={LANG.read_and_agree_protocol}
        style={TICK}
        onPress={turn}
      >
        {isAgreeAgreement ? <Image source="aite_select" style={TICKED} /> : <View style={[MARK, EMPTY]} />}
      </TouchableOpacity>
      <Pressable accessible={false} tabIndex={-1} style={{ flexShrink: 1 }} onPress={turn}>
        <Terms text={LANG.read_and_agree_protocol} />
      </Pressable>
    </View>
  );
}

/** Only as wide as its content, so that the hint begins above the tick. */
const ROW = {
  flexDirection: 'row',
  alignItems: 'flex-start',
  alignSelf: 'center',
  // Leaves room for the hint above.
  marginTop: du(48),
} as const;
const TICK = {
  width: du(50),
  height: du(50),
  marginTop: du(-6),
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const MARK = { width: du(30), height: du(30) };
/** The picture has a margin. */
const TICKED = { width: du(37), height: du(37) };
const EMPTY = { borderWidth: 1, borderColor: '#B9BACB', borderRadius: du(15), backgroundColor: '#FFF' };
const TIP = {
  position: 'absolute',
  left: 0,
  bottom: '100%',
  maxWidth: du(650),
  marginBottom: du(16),
  paddingVertical: du(16),
  paddingHorizontal: du(24),
  borderRadius: du(16),
  backgroundColor: '#3A3950',
} as const;
const TIP_TEXT = { fontSize: du(26), color: '#FFF' };
const TIP_POINT = {
  position: 'absolute',
  left: du(17),
  bottom: du(-6),
  width: du(16),
  height: du(16),
  backgroundColor: '#3A3950',
  transform: [{ rotate: '45deg' }],
} as const;
