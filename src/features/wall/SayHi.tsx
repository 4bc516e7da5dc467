import { type ReactNode, useState } from 'react';
import { G } from '../../framework';
import { Button, du, Icon } from '../../ui';
import { GREY_550, VIOLET_TEXT } from '../../ui/colours';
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
  const done = isLit ? 'doneOnPicture' : 'done';
  return (
    <Button
      aria-label={G.LANG.expand_greet}
      title={G.LANG.expand_greet}
      disabled={hasGreeted}
      onPress={greet}
      look={hasGreeted ? done : 'quiet'}
      colors={isLit && !hasGreeted ? ['#FFF'] : undefined}
      titleStyle={isLit && !hasGreeted && { color: VIOLET_TEXT }}
      style={isLit ? LARGE : SMALL}
    >
      {hasGreeted && <Icon source="home_new_select" size={du(28)} color={isLit ? '#FFF' : GREY_550} />}
    </Button>
  );
}
/** The tick fits in, so that the button doesn't grow when it appears. */
const SMALL = { height: du(56), minWidth: du(170), gap: du(8), paddingHorizontal: du(24) } as const;
const LARGE = { height: du(68), minWidth: du(200) } as const;
