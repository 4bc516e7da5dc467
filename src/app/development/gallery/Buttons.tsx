import { type ReactNode, useState } from 'react';
import { Text, View } from '../../../framework/rx';
import {
  BackBtn,
  BtnShell,
  CBtn,
  CBtn_Gray,
  CBtn_gradient,
  CBtn_helper_Svg,
  CBtn_LG,
  CBtn_LG_GrayOnDisable,
  CBtn_Line,
  CBtnShellWithStarSound,
  CLGBtn_001,
  GradientBtn,
  KeComps,
  KeList,
} from '../../../ui';
import { BLUE, VIOLET } from '../../../ui/colours';
import { Sample, Samples } from './Sample';

const { KeBadge, KeButton } = KeComps;
const FAMILY = { CBtn, CBtn_Gray, CBtn_Line, CBtn_LG, CLGBtn_001 };

export function Buttons(): ReactNode {
  const [count, setCount] = useState(0);
  return (
    <Samples>
      {Object.entries(FAMILY).map(([name, Button]) => (
        <Sample key={name} name={name}>
          <Button title="Join" onPress={() => setCount(count + 1)} />
          <Button title="Join" disabled onPress={() => setCount(count + 1)} />
        </Sample>
      ))}
      <Sample name={`BtnShell, 350 ms: ${count} presses`}>
        <BtnShell onPress={() => setCount(count + 1)}>
          <Text style={['fs_32', { color: BLUE }]}>Press fast</Text>
        </BtnShell>
      </Sample>
      <Sample name="CBtnShellWithStarSound">
        <CBtnShellWithStarSound music={{ canPlay: true }}>
          <Text style={['fs_32', { color: BLUE }]}>Listen</Text>
        </CBtnShellWithStarSound>
      </Sample>
      <Sample name="CBtn_LG_GrayOnDisable">
        <CBtn_LG_GrayOnDisable title="Submit" outerMarginTop={false} disabled />
      </Sample>
      <Sample name="CBtn_gradient, GradientBtn, KeButton">
        <CBtn_gradient title="Go" titleStyle="fs_28, c_#ffffff" style={{ height: 36 }} />
        <GradientBtn title="Go" style={{ height: 40 }} titleStyle={{ color: 'white' }} />
        <GradientBtn title="Go" disabled style={{ height: 40 }} titleStyle={{ color: 'white' }} />
        <KeButton title="Full" />
        <KeButton title="Plain" plain />
        <KeButton title="Text" textButton />
      </Sample>
      <Sample name="BackBtn, CBtn_helper_Svg, KeBadge">
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 24 }}>
          <BackBtn goBack={() => setCount(count + 1)} />
          <CBtn_helper_Svg colors={VIOLET} />
          <KeBadge>
            <Text>dot</Text>
          </KeBadge>
          <KeBadge type="text" text={120}>
            <Text>messages </Text>
          </KeBadge>
        </View>
      </Sample>
      <Sample name="KeList">
        <KeList content="A row" subCont="with a second line" rightIcon={<Text>›</Text>} onPress={() => {}} />
        <KeList content="Another row" borderLeft={false} />
      </Sample>
    </Samples>
  );
}
