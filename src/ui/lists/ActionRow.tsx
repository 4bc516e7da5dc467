import type { ReactNode } from 'react';
import { Text, View } from '../../framework/rx';
import { Button } from '../buttons/Button';
import { ButtonShell } from '../buttons/press';
import { BACKGROUND, GREY_550, GREY_900 } from '../colours';
import { du } from '../design';
import { row, rowCard } from '../layout';
import { Marked } from '../texts/Marked';

interface ActionRowProps {
  name: string;
  /** The search word, which is highlighted in the name. */
  word?: string;
  /** Shown below the name. */
  note?: ReactNode;
  picture: ReactNode;
  /** The button's title; without it there is no button. */
  action?: string;
  /** Whether the action has already been taken. */
  isDone?: boolean;
  /** Without it the button only shows the state. */
  onAction?: () => void;
  onPress: () => void;
}

/** A row that opens something, with a button to join or follow it directly. */
export const ActionRow = (props: ActionRowProps): ReactNode => (
  <View style={ROW}>
    <View style={{ flex: 1 }}>
      <ButtonShell aria-label={props.name} style={MAIN} onPress={props.onPress}>
        {props.picture}
        <View style={{ flex: 1, gap: du(6) }}>
          <Marked text={props.name} word={props.word} numberOfLines={2} style={NAME} />
          {typeof props.note === 'string' ? <Note text={props.note} /> : props.note}
        </View>
      </ButtonShell>
    </View>
    {!!props.action && (
      <Button
        title={props.action}
        look={props.isDone ? 'done' : 'row'}
        disabled={!props.onAction}
        style={BUTTON}
        onPress={props.onAction}
      />
    )}
  </View>
);
export const Note = ({ text }: { text: string }): ReactNode => (
  <Text numberOfLines={1} style={{ fontSize: du(24), lineHeight: du(32), color: GREY_550 }}>
    {text}
  </Text>
);

/** The picture of a circle or topic in such a row. */
export const ROW_PICTURE = {
  width: du(96),
  height: du(96),
  borderRadius: du(20),
  overflow: 'hidden',
  backgroundColor: BACKGROUND,
} as const;
/** Also fits beside a menu. */
const ROW = {
  ...rowCard,
  gap: du(12),
  minHeight: du(136),
  marginHorizontal: du(16),
  paddingHorizontal: du(20),
} as const;
const MAIN = { ...row, gap: du(16) } as const;
const NAME = { fontSize: du(28), lineHeight: du(38), fontWeight: '600', color: GREY_900 } as const;
const BUTTON = { height: du(56), minWidth: du(132), paddingHorizontal: du(20) } as const;
