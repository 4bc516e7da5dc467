import type { ReactNode } from 'react';
import { G } from '../../framework';
import { ImageBackground, type ImageProps, type Source, type StyleInput, Text, View } from '../../framework/rx';
import { CBtn_back_001 } from '../buttons/icons';

export interface PageHeaderProps {
  navTitle?: string;
  /** Runs after the page has been left. */
  onGoback?: () => void;
  /** A picture behind the whole page. */
  bg_opt?: { url: Source; style?: StyleInput; imageStyle?: StyleInput; resizeMode?: ImageProps['resizeMode'] };
  style?: StyleInput;
  children?: ReactNode;
}

/** Back arrow and centred title on top of a light page. */
export const CPageHaeder_001 = ({ navTitle, onGoback, bg_opt, style, children }: PageHeaderProps): ReactNode => (
  <>
    <View style={['CPageHeader-statusbar-contioner, CPageHeader-statusbar-contioner_001', style]}>
      <CBtn_back_001
        onPress={() => {
          G.moduleMgr.goBack();
          onGoback?.();
        }}
      />
      <View style="CPageHeader-statusbar-goback-text-box">
        {!!navTitle && (
          <Text role="heading" numberOfLines={1} style="CPageHeader-statusbar-text">
            {navTitle}
          </Text>
        )}
      </View>
      <View style="CPageHeader-statusbar-goback" />
    </View>
    {bg_opt && (
      <ImageBackground
        source={bg_opt.url}
        resizeMode="cover"
        style={['CPageHeader-statusbar-bg', bg_opt.style]}
        imageStyle={bg_opt.imageStyle}
      />
    )}
    {children}
  </>
);

export const CPageHaeder_002 = (props: Omit<PageHeaderProps, 'style'>): ReactNode => (
  <CPageHaeder_001 {...props} style="CPageHeader_white" />
);
