import { type ReactNode, useState } from 'react';
import { G } from '../../framework';
import { ImageBackground, Text } from '../../framework/rx';
import { ButtonShell, transformSize as du } from '../../ui';
import { centred } from '../../ui/layout';
import type { Entry } from './CardWall';
import { type CardPress, tellPress } from './events';
import { sayHi } from './greet';

export const countPress = ({ owner: { data } }: Entry, isLit: boolean, click_type: CardPress['click_type']): void =>
  tellPress(isLit, { click_type, account_id: data.accountId, card_dimensions: data.cardType });

/** Greets the owner of a card, once. */
export function SayHi({ entry, isLit = false }: { entry: Entry; isLit?: boolean }): ReactNode {
  const [hasGreeted, setGreeted] = useState(false);
  const greet = (): void => {
    countPress(entry, isLit, '我可按钮');
    setGreeted(true);
    void sayHi(entry.owner.data).then(setGreeted);
  };
  return (
    <ButtonShell
      aria-label={G.LANG.expand_greet}
      disabled={hasGreeted}
      onPress={greet}
      style={hasGreeted && { opacity: 0.5 }}
    >
      <ImageBackground
        source={isLit ? 'dating_yes_top' : 'dating_yes'}
        resizeMode="stretch"
        style={isLit ? LARGE : SMALL}
      >
        <Text style={{ color: '#FFF', fontSize: du(isLit ? 28 : 24), fontWeight: '600' }}>{G.LANG.expand_greet}</Text>
      </ImageBackground>
    </ButtonShell>
  );
}
const SMALL = { width: du(140), height: du(52), ...centred } as const;
const LARGE = { width: du(190), height: du(64), ...centred } as const;
