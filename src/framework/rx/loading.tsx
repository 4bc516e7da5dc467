import { type ComponentType, type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { ActivityIndicator, type GestureResponderEvent, Platform, StyleSheet, View } from 'react-native';
import { clearTimeout, Emitter, loading, setTimeout } from '../core';
import { useBackPress } from './backPress';
import { useData } from './hooks';
import { openWindows, windows } from './windows';

const looks = new Map<string, ComponentType>();

/** Registers the component of a loading indicator under a name. */
export function registerLoading(name: string, Look: ComponentType): void {
  looks.set(name, Look);
  loading.register(name);
}

const Plain = (): ReactNode => (
  <View style={[StyleSheet.absoluteFill, styles.centre]}>
    <View style={styles.card}>
      <ActivityIndicator color="#ffffff" size="large" />
    </View>
  </View>
);

/** In points. */
const [EDGE, SWIPE] = [30, 60];
/** A swipe from an iPhone's edge, where Android has a key. */
const BACK_SWIPE = Platform.OS === 'ios' && {
  onStartShouldSetResponder: ({ nativeEvent }: GestureResponderEvent) => nativeEvent.pageX < EDGE,
  onResponderRelease: ({ nativeEvent }: GestureResponderEvent) => {
    if (nativeEvent.pageX > SWIPE) loading.giveUp();
  },
};

/** Most answers arrive sooner, and a short flash would only distract. */
const PATIENCE_MS = 400;

let shown = 0;
/** Whether an indicator covers the screen: keyboards and screen readers reach what lies below it. */
export const isBlocked = (): boolean => shown > 0;

/** Keeps its look through all waits that follow each other: a login has several, which are one to the user. */
function Indicator({ name }: { name: string }): ReactNode {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);
  useLayoutEffect(() => {
    shown++;
    return () => {
      shown--;
    };
  }, []);
  useBackPress(loading.giveUp);
  const [Look] = useState(() => looks.get(name) ?? Plain);
  return (
    // Phones leave out a view that has only a place, and touches would reach what lies below.
    <View {...BACK_SWIPE} collapsable={false} style={StyleSheet.absoluteFill}>
      {isLate && <Look />}
    </View>
  );
}

/** For each open question, how many indicators had been shown before it. */
const questions = new Emitter<{ open: readonly { since: number }[] }>();
questions.setData({ open: [] });
const openQuestions = () => questions.data.open ?? [];
/** A question that opens while somebody waits lies above the indicator, or nobody could answer it. */
export function useOverLoading(): void {
  useLayoutEffect(() => {
    const own = { since: loading.begun };
    questions.setData({ open: [...openQuestions(), own] });
    return () => void questions.setData({ open: openQuestions().filter((other) => other !== own) });
  }, []);
}

/** Draws one loading indicator on top of everything while somebody waits; touches are blocked from the start. */
export function LoadingTray({ window }: { window?: object }): ReactNode {
  useData(loading.state, ['shown']);
  useData(windows, ['open']);
  useData(questions, ['open']);
  const [name] = loading.state.data.shown ?? [];
  const isBelow = openQuestions().some(({ since }) => !loading.hasNewerThan(since));
  return name && !isBelow && openWindows().at(-1) === window ? <Indicator name={name} /> : null;
}

const styles = StyleSheet.create({
  centre: { alignItems: 'center', justifyContent: 'center' },
  card: { padding: 22, borderRadius: 18, backgroundColor: 'rgba(0,0,0,0.6)' },
});
