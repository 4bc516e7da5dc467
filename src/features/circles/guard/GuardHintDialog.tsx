import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { ScrollView, Text } from '../../../framework/rx';
import { Button, du, KeComps } from '../../../ui';
import { GREY_550, GREY_900 } from '../../../ui/colours';

/** Explains guarding. */
export function GuardHintDialog({ visible, onClose }: { visible: boolean; onClose: () => void }): ReactNode {
  const { circle_guard_hint_1, circle_guard_hint_2, circle_guard_hint_3, i_know } = G.LANG;
  return (
    <KeComps.KeModal
      visible={visible}
      onClose={onClose}
      title={circle_guard_hint_1}
      titleStyle={{ color: GREY_900, fontSize: du(34), fontWeight: '700' }}
      content={
        <ScrollView style={{ maxHeight: du(350) }}>
          <Text style={{ fontSize: du(28), lineHeight: du(44), color: GREY_550 }}>
            {`${circle_guard_hint_2}\n\n${circle_guard_hint_3}`}
          </Text>
        </ScrollView>
      }
      bottom={<Button title={i_know} style={{ width: '80%', height: du(84) }} onPress={onClose} />}
    />
  );
}
