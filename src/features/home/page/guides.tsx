import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { type Dlg, type Panel, Text, type Tray, useHear, View } from '../../../framework/rx';
import { AnimationAdapter, du, getStatusBarHeight, Icon, LABELS } from '../../../ui';
import { CardShell } from '../../../ui/buttons/CardShell';
import { GREY_900, VIOLET_TEXT } from '../../../ui/colours';
import { DarkBars } from '../../../ui/device/DarkPage';
import { centred, fill } from '../../../ui/layout';
import { openDialog } from '../../../ui/panels';
import { BELOW_TABS } from '../tabs/TabBar';
import { Card, GameCard, matchCard, partyCard } from './HeaderCards';
import { PartyGames } from './PartyGames';

const SHADE = 'rgba(0,0,0,0.5)';
const MATCH_GUIDE_SEEN = 'soulMeetGuide';
const USUAL_MATCHES = 30;

interface GuideProps {
  /** The tray that shows it. */
  tray?: Tray<Panel>;
}
function open<Props extends GuideProps>(
  Comp: (props: Props & { panel: Dlg }) => ReactNode,
  props: Props,
  $doClosed?: () => void,
): Dlg {
  return openDialog(Comp, props, { bgColor: SHADE, Before: DarkBars, tray: props.tray, $doClosed });
}

/** A hand that points at a button. */
const Pointer = ({ style }: { style: object }): ReactNode => (
  <View style={[{ position: 'absolute', pointerEvents: 'none' }, style]}>
    <AnimationAdapter
      source="dy/animation/home/home_guidedclicks.pag"
      repeatCount={-1}
      style={{ width: du(150), height: du(150) }}
    />
  </View>
);
const Hint = ({ children }: { children: ReactNode }): ReactNode => <Text style={HINT}>{children}</Text>;
const below = (units: number) => ({ position: 'absolute', top: getStatusBarHeight() + du(units) }) as const;

const Game = ({ onPress }: { onPress: () => void }): ReactNode => (
  <View style={[below(105), { left: du(22), width: du(353) }]}>
    <View style={FRAME}>
      <GameCard isPicture onPress={onPress} />
    </View>
    <Pointer style={{ right: -du(30), top: du(150) }} />
    <Hint>{LABELS.castleGuide}</Hint>
  </View>
);
const Games = (): ReactNode => (
  <View style={[below(536), { left: 0, right: 0 }]}>
    <View style={STRIP}>
      <PartyGames />
    </View>
    <Pointer style={{ left: du(130), top: du(140) }} />
    <View style={{ marginHorizontal: du(22) }}>
      <Hint>{LABELS.partyGamesGuide}</Hint>
    </View>
  </View>
);
const PartyTab = (): ReactNode => (
  <View style={PARTY}>
    <Hint>{LABELS.partiesGuide}</Hint>
    <View style={CIRCLE}>
      <Icon source="party_active" size={du(52)} />
      <Text style={{ fontSize: du(20), fontWeight: '600', color: GREY_900 }}>{G.LANG.party}</Text>
    </View>
    <Pointer style={{ left: '50%', marginLeft: -du(30), bottom: -du(25) }} />
  </View>
);

/** Abroad, parties have a card instead of a tab. */
const PartyCard = (): ReactNode => (
  <View style={[below(409), { left: du(22), right: du(22) }]}>
    <View style={[FRAME, { pointerEvents: 'none' }]}>
      <Card {...partyCard()} onPress={() => {}} />
    </View>
    <Pointer style={{ left: du(290), top: du(40) }} />
    <Hint>{LABELS.partiesGuide}</Hint>
  </View>
);

interface TourProps extends GuideProps {
  showSteps?: boolean;
  /** Called once the guide is closed, also before its last step. */
  onStepEnd?: () => void;
  /** Called when the game is pressed in the single-step guide. */
  onGame?: () => void;
}
/** Guides new users to the partner game, or from the games to the parties. */
function Tour({ panel, showSteps, onGame }: TourProps & { panel: Dlg }): ReactNode {
  const [step, setStep] = useState(0);
  const openGame = (): void => {
    onGame?.();
    panel.close();
  };
  if (!showSteps) {
    return (
      <View style={fill}>
        <Game onPress={openGame} />
      </View>
    );
  }
  const steps = G.isZirvol
    ? [<Games key="games" />, <PartyCard key="party" />]
    : [<Game key="game" onPress={() => next()} />, <Games key="games" />, <PartyTab key="party" />];
  const next = () => (step < steps.length - 1 ? setStep(step + 1) : panel.close());
  return (
    <CardShell aria-label={LABELS.next} activeOpacity={1} style={fill} onPress={next}>
      {steps[step]}
    </CardShell>
  );
}
export const newcomerTour = { show: (props: TourProps): Dlg => open(Tour, props, props.onStepEnd) };

/** Points at the card that starts a match. */
function MatchGuide({ panel }: { panel: Dlg }): ReactNode {
  const close = (): void => void panel.close();
  // Leaving the tab closes it.
  useHear({ ON_SOULCARD_CLOSE: close });
  useEffect(() => () => void G.LocalStorage.setItem(MATCH_GUIDE_SEEN, '1'), []);
  const meet = (): void => {
    ke.send('SoulMeetMatching');
    close();
  };
  return (
    <CardShell aria-label={G.LANG.match_guide} activeOpacity={1} style={fill} onPress={close}>
      <View style={[below(383), { left: du(32), width: du(336) }]}>
        <Card {...matchCard(G.accCtrl.data.matchCount || USUAL_MATCHES)} onPress={meet} />
        <Pointer style={{ right: -du(40), top: du(60) }} />
        <Hint>{G.LANG.match_guide}</Hint>
      </View>
    </CardShell>
  );
}
/** Shown once on each phone. */
export const matchGuide = {
  async show(props: GuideProps): Promise<void> {
    if ((await G.LocalStorage.getItem(MATCH_GUIDE_SEEN)) !== '1') open(MatchGuide, props);
  },
};

const FRAME = { padding: du(10), borderRadius: du(36), backgroundColor: 'rgba(255,255,255,0.26)' } as const;
/** As wide as the screen, like the row that it shows. */
const STRIP = { paddingBottom: du(34), borderRadius: du(36), backgroundColor: '#FFF', pointerEvents: 'none' } as const;
const HINT = {
  marginTop: du(96),
  paddingHorizontal: du(28),
  paddingVertical: du(18),
  borderRadius: du(24),
  fontSize: du(28),
  lineHeight: du(40),
  fontWeight: '600',
  color: '#FFF',
  backgroundColor: VIOLET_TEXT,
  overflow: 'hidden',
  pointerEvents: 'none',
} as const;
const PARTY = {
  position: 'absolute',
  left: 0,
  right: 0,
  bottom: BELOW_TABS + du(2),
  alignItems: 'center',
  gap: du(28),
} as const;
const CIRCLE = {
  width: du(136),
  height: du(136),
  borderRadius: du(68),
  ...centred,
  backgroundColor: '#FFF',
} as const;
