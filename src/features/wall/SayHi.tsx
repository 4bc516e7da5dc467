import { type ReactNode, useState } from 'react';
import { G } from '../../framework';
import { Button, du } from '../../ui';
import { VIOLET_TEXT } from '../../ui/colours';
import type { Entry } from './CardWall';
import { type CardPress, reportPress } from './events';
import { sayHi } from './greet';

export const countPress = ({ owner: { data } }: Entry, isLit: boolean, click_type: CardPress['click_type']): void =>
  reportPress(isLit, { click_type, account_id: data.accountId, card_dimensions: data.cardType });

/** Sends a greeting to the owner of a card, once. */
export function SayHi({ entry, isLit = false }: { entry: Entry; isLit?: boolean }): ReactNode {
  const [hasGreeted, setGreeted] = useState(false);
  const greet = (): void => {
    countPress(entry, isLit, '我可按钮');
    setGreeted(true);
    void sayHi(entry.owner.data).then(setGreeted);
  };
  return (
    <Button
      aria-label={G.LANG.expand_greet}
      title={G.LANG.expand_greet}
      disabled={hasGreeted}
      onPress={greet}
      look="quiet"
      colors={isLit ? ['#FFF'] : undefined}
      titleStyle={isLit && !hasGreeted && { color: VIOLET_TEXT }}
      style={isLit ? LARGE : SMALL}
    />
  );
}
const SMALL = { height: du(56), minWidth: du(150) } as const;
const LARGE = { height: du(68), minWidth: du(200) } as const;
