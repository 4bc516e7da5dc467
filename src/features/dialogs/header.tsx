import type { ReactNode } from 'react';
import { ImageBackground, Text, View } from '../../framework/rx';
import { CSTYLE, du } from '../../ui';
import { Cross } from './Cross';

/** The coloured header of a dialog, with its title and an optional close button. */
export const DialogHeader = ({ title, close }: { title: string; close?: () => void }): ReactNode => (
  <ImageBackground source="home_top_bg" resizeMode="stretch" style={HEADER} imageStyle={CORNERS}>
    <Text style={[CSTYLE.FS_32, CSTYLE.C_222, { fontWeight: 'bold', textAlign: 'center' }]}>{title}</Text>
    {close && (
      <View style={{ position: 'absolute', top: du(8), right: du(8) }}>
        <Cross ico="party_shut" size={du(32)} onPress={close} />
      </View>
    )}
  </ImageBackground>
);
const CORNERS = { borderTopLeftRadius: 15, borderTopRightRadius: 15 };
const HEADER = { width: '100%', height: du(142), alignItems: 'center', justifyContent: 'center' } as const;
