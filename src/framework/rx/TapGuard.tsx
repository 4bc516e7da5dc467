import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { clearTimeout, setTimeout } from '../core';

const DOUBLE_TAP_MS = 350;

/** Lies over what has just opened and takes the second half of a double tap, which was meant for what is below. */
export function TapGuard(): ReactNode {
  const [isUp, setUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setUp(false), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, []);
  return isUp && <View style={StyleSheet.absoluteFill} />;
}
