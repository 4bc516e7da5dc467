import type { ReactNode } from 'react';
import { ke } from '../../framework';
import { type StyleInput, Text } from '../../framework/rx';
import { type Pattern, piecesOf } from './pieces';

interface ParsedTextProps {
  children?: string;
  parse: readonly (Pattern & { style?: StyleInput; onPress?: (text: string) => void })[];
  style?: StyleInput;
  numberOfLines?: number;
}

/** A text in which parts that match a pattern have their own style and can be pressed. */
export const ParsedText = ({ children = '', parse, ...text }: ParsedTextProps): ReactNode => (
  <Text {...text}>
    {piecesOf(children, parse).map(({ text: piece, at, pattern }) => {
      const { style, onPress } = pattern === undefined ? {} : (parse[pattern] ?? {});
      return (
        <Text key={at} style={style} onPress={onPress && (() => onPress(piece))}>
          {pattern === undefined ? piece : ke.isolated(piece)}
        </Text>
      );
    })}
  </Text>
);
