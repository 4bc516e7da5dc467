import type { ReactNode } from 'react';
import { Text, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { BACKGROUND, GREY_550, GREY_900 } from '../colours';
import { du } from '../design';
import { row } from '../layout';
import { CARD_PICTURE, CARD_ROW } from './Card';

interface ActionRowProps {
  name: string;
  /** Shown instead of the plain name, for example with something beside it. */
  title?: ReactNode;
  /** Shown below the name. */
  note?: ReactNode;
  picture: ReactNode;
  /** Mostly a `RowButton`. */
  button?: ReactNode;
  onPress: () => void;
}

/** A person, a topic or the like in a card, with a button to follow or join it directly. */
export const ActionRow = ({ name, title, note, picture, button, onPress }: ActionRowProps): ReactNode => (
  <View style={ROW}>
    <View style={{ flex: 1 }}>
      <ButtonShell aria-label={name} style={MAIN} onPress={onPress}>
        <View style={CARD_PICTURE}>{picture}</View>
        <View style={{ flex: 1, gap: du(6) }}>
          {title ?? (
            <Text numberOfLines={2} style={ROW_NAME}>
              {name}
            </Text>
          )}
          {typeof note === 'string' ? <Note text={note} /> : note}
        </View>
      </ButtonShell>
    </View>
    {button}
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
export const ROW_NAME = { fontSize: du(30), lineHeight: du(40), fontWeight: '600', color: GREY_900 } as const;
const ROW = { ...row, ...CARD_ROW, minHeight: du(144), paddingVertical: du(20) } as const;
const MAIN = { ...row, gap: CARD_ROW.gap } as const;
