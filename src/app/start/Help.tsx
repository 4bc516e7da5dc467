import type { ReactNode } from 'react';
import { G } from '../../framework';
import { Image, Text, View } from '../../framework/rx';
import { Button, LABELS, NavHeader } from '../../ui';
import { GREY_550 } from '../../ui/colours';

/** Opened by help buttons without their own page: leads to customer service. */
export default function Help({ navigation }: { navigation: { goBack(): void } }): ReactNode {
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      <NavHeader navigation={navigation} center={LABELS.help} />
      <View style={MIDDLE}>
        <Image source="list_no_data" resizeMode="contain" style={{ width: 180, height: 156 }} />
        <Text style={{ color: GREY_550, fontSize: 15, lineHeight: 22, textAlign: 'center' }}>{LABELS.noHelp}</Text>
        <Button
          title={G.LANG.contact_customer_service}
          style={{ width: 220, height: 44 }}
          onPress={() => G.moduleMgr.push('Service')}
        />
      </View>
    </View>
  );
}
const MIDDLE = { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, gap: 20 } as const;
