import type { ReactNode } from 'react';
import { G } from '../../framework';
import {
  ImageBackground,
  type ImageProps,
  LinearGradient,
  type Source,
  type StyleInput,
  Text,
  View,
} from '../../framework/rx';
import { BackArrow, PictureButton } from '../buttons/icons';
import { LILAC_BACKGROUND } from '../colours';
import { du } from '../design';
import { getStatusBarHeight } from '../device/insets';
import { fill } from '../layout';
import { BAR, BAR_TITLE } from './bar';

export interface PageHeaderProps {
  navTitle?: string;
  /** Called after leaving the page. */
  onGoback?: () => void;
  /** A picture behind the whole page. */
  bg_opt?: { url: Source; style?: StyleInput; imageStyle?: StyleInput; resizeMode?: ImageProps['resizeMode'] };
  style?: StyleInput;
  children?: ReactNode;
}

/** Back arrow and centred title for light pages. */
export const PageHeader = ({ navTitle, onGoback, bg_opt, style, children }: PageHeaderProps): ReactNode => (
  <>
    <View style={['CPageHeader', style]}>
      <View style={BAR}>
        <BackArrow
          onPress={() => {
            G.moduleMgr.goBack();
            onGoback?.();
          }}
        />
        <Text role="heading" numberOfLines={1} style={[BAR_TITLE, TITLE]}>
          {navTitle}
        </Text>
      </View>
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

/** Centred on the page, whatever is beside it. */
const TITLE = { flex: 1, marginRight: 48 } as const;

export const WhitePageHeader = (props: Omit<PageHeaderProps, 'style'>): ReactNode => (
  <PageHeader {...props} style="CPageHeader_white" />
);

const SIDE = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(32),
  paddingRight: du(34),
} as const;

/** The header in the teenager mode. */
export const TeenHeader = (): ReactNode => (
  <ImageBackground source="home_top_bg" style={{ width: '100%' }}>
    <LinearGradient colors={[`${LILAC_BACKGROUND}00`, LILAC_BACKGROUND]} angle={180} style={fill} />
    <View style={['com_row', TEEN_BAR, { marginTop: du(2 * getStatusBarHeight() + 16) }]}>
      <Text role="heading" style={{ fontSize: du(40), fontWeight: 'bold', marginLeft: du(32) }}>
        {G.LANG.teen_picks}
      </Text>
      <View style={SIDE}>
        <PictureButton
          aria-label={G.LANG.customer_service}
          source="teenager_customer"
          btnStyle={{ width: du(42), height: du(38) }}
          onPress={() => G.moduleMgr.push('Service')}
        />
        <PictureButton
          aria-label={G.LANG.quit}
          source="teenager_quit"
          btnStyle={{ width: du(32), height: du(38) }}
          onPress={() => G.moduleMgr.push('CTeenagersOpen')}
        />
      </View>
    </View>
  </ImageBackground>
);
const TEEN_BAR = { height: du(88), justifyContent: 'space-between', alignItems: 'center' } as const;
