import type { ReactNode } from 'react';
import { G } from '../framework';
import { type StyleInput, Text, View } from '../framework/rx';
import { CBtn_back_001 } from './buttons';

export interface PageHeaderProps {
  title?: string;
  onGoback?: () => void;
  rightRender?: () => ReactNode;
  style?: StyleInput;
  noBack?: boolean;
}

/** The bar on top of a light page: back, title, and what the page adds on the right. */
export const CPageHaeder_001 = ({ title, onGoback, rightRender, style, noBack }: PageHeaderProps): ReactNode => (
  <View style={['CPageHeader-statusbar-contioner', style]}>
    <View style={{ width: 100, justifyContent: 'center' }}>
      {!noBack && (
        <CBtn_back_001
          onPress={() => {
            G.moduleMgr.goBack();
            onGoback?.();
          }}
        />
      )}
    </View>
    <View style="CPageHeader-statusbar-goback-text-box">
      <Text numberOfLines={1} accessibilityRole="header" style="CPageHeader-statusbar-text">
        {title}
      </Text>
    </View>
    <View style={{ width: 100, alignItems: 'flex-end', justifyContent: 'center' }}>{rightRender?.()}</View>
  </View>
);
