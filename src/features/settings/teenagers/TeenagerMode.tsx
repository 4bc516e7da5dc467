import { type ReactNode, useEffect } from 'react';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, useData, View } from '../../../framework/rx';
import { Button, ButtonShell, du, getBottomSpace, PageHeader } from '../../../ui';
import { GREY_550, GREY_900, LILAC, VIOLET_TEXT } from '../../../ui/colours';
import { PaleGround } from '../../../ui/kit/PaleGround';
import { centred, disc } from '../../../ui/layout';
import { startStep } from './passwords';

const RULES = ['turn_on_teen_mode_password', 'time_lock', 'teen_mode_instructions'] as const;

/** Explains the mode, and turns it on or off. */
export default function TeenagerMode(): ReactNode {
  useData(G.accCtrl, ['teenagerModeOpen']);
  const isOn = !!G.accCtrl.data.teenagerModeOpen;
  useEffect(
    () => () => {
      // The start of the app may be waiting for the user to return; within the mode it doesn't.
      if (!G.accCtrl.data.teenagerModeOpen) ke.send('ON_CLOSE_TEENAGER');
    },
    [],
  );
  return (
    <View style={{ flex: 1 }}>
      <PaleGround />
      <PageHeader navTitle={G.LANG.teen_mode} />
      <ScrollView contentContainerStyle={{ alignItems: 'center', paddingHorizontal: 16 }}>
        <View style={RING}>
          <Image source="teenager_head_new" resizeMode="contain" style={{ width: du(426), height: du(270.6) }} />
        </View>
        <Text role="heading" style={{ marginVertical: du(48), fontSize: du(40), fontWeight: 'bold', color: GREY_900 }}>
          {isOn ? G.LANG.teen_mode_is_on : G.LANG.teen_mode_not_on}
        </Text>
        <View style={CARD}>
          {RULES.map((rule) => (
            <View key={rule} style={{ flexDirection: 'row' }}>
              <View style={BULLET} />
              <Text style={{ flex: 1, fontSize: du(28), lineHeight: du(44), color: GREY_550 }}>{G.LANG[rule]}</Text>
            </View>
          ))}
        </View>
      </ScrollView>
      <View style={{ paddingHorizontal: du(72), paddingTop: du(16), paddingBottom: getBottomSpace() + du(48) }}>
        {isOn && (
          <ButtonShell style={CHANGE} onPress={() => startStep('change')}>
            <Text style={{ fontSize: du(28), color: VIOLET_TEXT }}>{G.LANG.change_password}</Text>
            <Image source="teenager_arrow" resizeMode="contain" style={{ width: du(24), height: du(24) }} />
          </ButtonShell>
        )}
        <Button
          title={isOn ? G.LANG.turn_off_teen_mode : G.LANG.turn_on_teen_mode}
          style={{ width: '100%', height: du(96) }}
          onPress={() => startStep(isOn ? 'turnOff' : 'turnOn')}
        />
      </View>
    </View>
  );
}

/** The picture's own disc has nearly the colours of the page. */
const RING = { ...disc(294), ...centred, marginTop: du(28), backgroundColor: '#FFF' } as const;
const CARD = { width: '100%', gap: du(28), padding: du(36), borderRadius: 16, backgroundColor: '#FFF' } as const;
const BULLET = {
  width: du(12),
  height: du(12),
  borderRadius: du(6),
  marginTop: du(16),
  marginRight: du(20),
  backgroundColor: LILAC,
};
const CHANGE = {
  flexDirection: 'row',
  alignItems: 'center',
  alignSelf: 'center',
  gap: du(8),
  padding: du(20),
} as const;
