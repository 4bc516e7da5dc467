import type { ReactNode } from 'react';
import { Text, View } from '../../framework/rx';
import { CSTYLE, du } from '../../ui';
import { CardHead } from '../../ui/kit/CardHead';
import { centred, topCorners } from '../../ui/layout';
import { Cross } from './Cross';

/** The coloured header of a dialog, with its title and an optional close button. */
export const DialogHeader = ({ title, close }: { title: string; close?: () => void }): ReactNode => (
  <CardHead style={HEADER}>
    <Text style={[CSTYLE.FS_32, CSTYLE.C_222, { fontWeight: 'bold', textAlign: 'center' }]}>{title}</Text>
    {close && (
      <View style={{ position: 'absolute', top: du(8), right: du(8) }}>
        <Cross ico="party_shut" size={du(32)} onPress={close} />
      </View>
    )}
  </CardHead>
);
const HEADER = { width: '100%', height: du(142), ...centred, ...topCorners(15) } as const;
