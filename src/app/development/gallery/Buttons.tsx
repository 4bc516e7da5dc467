/*
 * Draws the button widgets in labelled cards, once by look, once by component and then one by one
 * for shells, badges and rows. Most handlers raise a single counter held by Buttons, and its value
 * is printed in the title of the press-fast card. That number therefore includes presses made in
 * other cards too. The late-answer card uses a promise instead and leaves the counter alone.
 */
import { type ReactNode, useState } from 'react';
import { ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import {
  AudibleShell,
  Button,
  ButtonShell,
  ClearPill,
  GradientButton,
  GradientPill,
  GradientShell,
  GreyPill,
  HelpIcon,
  KeComps,
  LargePill,
  ListRow,
  Pill,
  SinkingShell,
  SubmitPill,
  TintedBackButton,
} from '../../../ui';
import { BLUE, VIOLET } from '../../../ui/colours';
import { Sample, Samples } from './Sample';

const { KeBadge, KeButton } = KeComps;
/**
 * The literal types kept by "as const" let an entry be passed as the look prop. A look added here
 * appears twice: in a card of its own, enabled and disabled, and in the late-answer card.
 */
const LOOKS = ['main', 'answer', 'vivid', 'quiet', 'grey', 'outlined', 'danger', 'text'] as const;
/**
 * The property names become the card titles, and the values are rendered as components with the
 * same two props.
 */
const KNOWN = { Pill, GreyPill, ClearPill, LargePill, GradientPill };

const ANSWER_MS = 3000;
/**
 * Returns a new promise for each press, so the buttons wait independently. It resolves with no
 * value after 3000 ms and has no path that rejects. The inner void drops what setTimeout returns.
 */
const answerLate = () => new Promise<void>((answered) => void ke.setTimeout(answered, ANSWER_MS));

export function Buttons(): ReactNode {
  // Lives here rather than in a card, since several cards raise it. A press redraws the whole page
  // with the new number.
  const [count, setCount] = useState(0);
  return (
    <Samples>
      {LOOKS.map((look) => (
        <Sample key={look} name={`Button, ${look}`}>
          <Button look={look} title="Join" onPress={() => setCount(count + 1)} />
          <Button look={look} title="Join" disabled onPress={() => setCount(count + 1)} />
        </Sample>
      ))}
      {Object.entries(KNOWN).map(([name, Known]) => (
        <Sample key={name} name={name}>
          <Known title="Join" onPress={() => setCount(count + 1)} />
        </Sample>
      ))}
      <Sample name="Button, until its answer arrives">
        {LOOKS.map((look) => (
          <Button key={look} look={look} title="Join" onPress={answerLate} />
        ))}
      </Sample>
      <Sample name={`BtnShell, 350 ms: ${count} presses`}>
        <ButtonShell onPress={() => setCount(count + 1)}>
          <Text style={['fs_32', { color: BLUE }]}>Press fast</Text>
        </ButtonShell>
      </Sample>
      <Sample name="SinkingShell">
        <SinkingShell style={{ padding: 24, borderRadius: 20, backgroundColor: VIOLET }}>
          <Text style={['fs_32', { color: '#FFF' }]}>Press the tile</Text>
        </SinkingShell>
      </Sample>
      <Sample name="CBtnShellWithStarSound">
        <AudibleShell music={{ canPlay: true }}>
          <Text style={['fs_32', { color: BLUE }]}>Listen</Text>
        </AudibleShell>
      </Sample>
      <Sample name="CBtn_LG_GrayOnDisable">
        <SubmitPill title="Submit" outerMarginTop={false} disabled />
      </Sample>
      <Sample name="CBtn_gradient, GradientButton, KeButton">
        <GradientShell title="Go" style={{ height: 36 }} />
        <GradientButton title="Go" style={{ height: 40 }} />
        <GradientButton title="Go" disabled style={{ height: 40 }} />
        <KeButton title="Full" />
        <KeButton title="Plain" plain />
        <KeButton title="Text" textButton />
      </Sample>
      <Sample name="BackBtn, HelpIcon, KeBadge">
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 24 }}>
          <TintedBackButton goBack={() => setCount(count + 1)} />
          <HelpIcon colors={VIOLET} />
          <KeBadge>
            <Text>dot</Text>
          </KeBadge>
          <KeBadge type="text" text={120}>
            <Text>messages </Text>
          </KeBadge>
        </View>
      </Sample>
      <Sample name="KeList">
        <ListRow content="A row" subCont="with a second line" rightIcon={<Text>›</Text>} onPress={() => {}} />
        <ListRow content="Another row" borderLeft={false} />
      </Sample>
    </Samples>
  );
}
