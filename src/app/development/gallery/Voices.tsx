/*
 * Shows voice players, a square tab bar and a rich text sample. The first player reports its start
 * and end into the card's title through heard, and the tab bar is controlled from here through
 * index.
 */
import { type ReactNode, useState } from 'react';
import { RichTextSample, View } from '../../../framework/rx';
import { RecordView, SquareTabBar } from '../../../ui';
import { Sample, Samples } from './Sample';

/**
 * Key and title are the same word, so a key handed to jumpTo can be found by title.
 */
const ROUTES = ['Hot', 'New', 'Near', 'Friends'].map((title) => ({ key: title, title }));

export function Voices(): ReactNode {
  const [index, choose] = useState(0);
  const [heard, setHeard] = useState('');
  // The bar reports a key but is drawn from a position: "Near" becomes 2. The key must come from
  // ROUTES, as others give -1.
  const jumpTo = (key: string) => choose(ROUTES.findIndex((route) => route.key === key));
  return (
    <Samples>
      <Sample name={`RecordView: another's, one's own, none yet ${heard}`}>
        <View style={{ flexDirection: 'row', justifyContent: 'space-around' }}>
          <RecordView
            userData={{ voiceUrl: 'custom/voice/3/7.wav', timeLength: 3 }}
            onPlayClick={() => setHeard('(playing)')}
            onPlayEnd={() => setHeard('(ended)')}
          />
          <RecordView isMine userData={{ voiceUrl: 'custom/voice/3/7.wav', timeLength: 3 }} />
          <RecordView isMine />
        </View>
      </Sample>
      <Sample name="SquareTabBar">
        <SquareTabBar isParty tabProps={{ navigationState: { index, routes: ROUTES }, jumpTo }} />
      </Sample>
      <Sample name="richTextMgr">
        <RichTextSample />
      </Sample>
    </Samples>
  );
}
