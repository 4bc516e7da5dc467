import type { ReactNode } from 'react';
import { G } from '../../framework';
import { Text, View } from '../../framework/rx';
import { AnimationAdapter } from './AnimationAdapter';

/** The loading indicator "res", shown while pictures for the next screen are loaded. */
export const LoadingIndicator = (): ReactNode => (
  <View role="progressbar" aria-label={G.LANG.load_more_text} style="CDlgLoading-Root">
    <View style="CDlgLoading-Container">
      <AnimationAdapter
        source="dy/animation/loading/loading.pag"
        style="CDlgLoading-Pag"
        imageSequences={18}
        scaleMode={1}
        action="start"
        repeatCount={-1}
      />
      <Text style="CDlgLoading-Text">{G.LANG.load_more_text}</Text>
    </View>
  </View>
);
