/*
 * Lays out a gallery page: Samples is the scrolling column and Sample a white card with a small
 * caption above its content.
 */
import type { ReactNode } from 'react';
import { ScrollView, Text, View } from '../../../framework/rx';

export const Samples = ({ children }: { children: ReactNode }): ReactNode => (
  <ScrollView style={{ flex: 1 }} contentContainerStyle={{ padding: 16, gap: 12 }}>
    {children}
  </ScrollView>
);

/**
 * Its 16 of padding adds to the 16 of Samples, which full-width content has to undo.
 */
export const Sample = ({ name, children }: { name: string; children: ReactNode }): ReactNode => (
  <View style={{ backgroundColor: 'white', borderRadius: 16, padding: 16, gap: 10 }}>
    <Text style={{ fontSize: 12, color: '#B9B7C9' }}>{name}</Text>
    {children}
  </View>
);
