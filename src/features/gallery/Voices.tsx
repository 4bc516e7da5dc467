import { type ReactNode, useState } from 'react';
import { richTextMgr, Text, View } from '../../framework/rx';
import { RecordView, SquareTabBar } from '../../ui';
import { Sample, Samples } from './Sample';

const ROUTES = ['Hot', 'New', 'Near', 'Friends'].map((title) => ({ key: title, title }));
const TEXT = {
  children: [
    'Texts can hold ',
    { style: { color: 'red' }, text: 'others' },
    ' and pictures ',
    { comp: 'Image', source: 'aite_select', style: { width: 20, height: 20 } },
  ],
};

export function Voices(): ReactNode {
  const [index, choose] = useState(0);
  const [heard, setHeard] = useState('');
  const jumpTo = (key: string) => choose(ROUTES.findIndex((route) => route.key === key));
  return (
    <Samples>
      <Sample name={`RecordView: another's, one's own, none yet ${heard}`}>
        <View style={{ flexDirection: 'row', justifyContent: 'space-around' }}>
          <RecordView
            userData={{ voiceUrl: 'custom/voice/1.mp3', timeLength: 3 }}
            onPlayClick={() => setHeard('(playing)')}
            onPlayEnd={() => setHeard('(ended)')}
          />
          <RecordView isMine userData={{ voiceUrl: 'custom/voice/1.mp3', timeLength: 3 }} />
          <RecordView isMine />
        </View>
      </Sample>
      <Sample name="SquareTabBar">
        <SquareTabBar isParty tabProps={{ navigationState: { index, routes: ROUTES }, jumpTo }} />
      </Sample>
      <Sample name="richTextMgr">
        <Text>{richTextMgr.render(TEXT)}</Text>
      </Sample>
    </Samples>
  );
}
