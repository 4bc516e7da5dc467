import type { ReactNode } from 'react';
import { screen, Text } from '../../framework/rx';
import { du, KeComps } from '../../ui';
import { GREY_800, PINK_TEXT } from '../../ui/colours';
import { CardHead } from '../../ui/kit/CardHead';
import { bottomCorners, centred, topCorners } from '../../ui/layout';
import { tileWidth } from '../../ui/tiles';
import { wordsIn } from '../../ui/words';

export const MAIN = '#A360FF';
export const text = wordsIn(GREY_800);

/** Three cards per row. */
export const [SIDE, GAP] = [du(30), du(20)];
export const THIRD = tileWidth(3, screen.width - 2 * SIDE, GAP);

export const SHEET_BOX = { borderTopLeftRadius: du(40), borderTopRightRadius: du(40) } as const;

/** The style of a modal that draws its own card. */
export const CARD_IN_MODAL = {
  width: du(568),
  paddingTop: 0,
  paddingHorizontal: 0,
  paddingVertical: 0,
  ...topCorners(du(38)),
  ...bottomCorners(du(38)),
  overflow: 'hidden',
} as const;

/** What the user lacks, in a dialog that helps. */
export const Reason = ({ text: words }: { text?: string }): ReactNode =>
  words && (
    <Text role="alert" style={{ ...text(26, PINK_TEXT, '500'), marginTop: du(6) }}>
      {words}
    </Text>
  );

interface TitledCardProps {
  visible: boolean;
  title: string;
  /** Why the dialog has opened. */
  reason?: string;
  /** For the back key; the content has its own buttons. */
  onClose?: () => void;
  children: ReactNode;
}
/** Such a card with a title. */
export const TitledCard = ({ visible, title, reason, onClose, children }: TitledCardProps): ReactNode => (
  <KeComps.KeModal
    visible={visible}
    onClose={onClose}
    midStyle={CARD_IN_MODAL}
    botStyle={{ display: 'none' }}
    content={
      <>
        <CardHead style={CARD_HEAD}>
          <Text role="heading" style={text(36, GREY_800, '600')}>
            {title}
          </Text>
          <Reason text={reason} />
        </CardHead>
        {children}
      </>
    }
  />
);
const CARD_HEAD = {
  width: '100%',
  height: du(140),
  ...centred,
} as const;
