import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { G } from '../framework';
import { Text, View } from '../framework/rx';
import { transformSize } from './design';
import { Pag } from './Pag';

/** The look of the indicator "res": shown while pictures for the next screen arrive. */
export const CPagLoading = (): ReactNode => (
  <View style={['flex_center', StyleSheet.absoluteFill as object, { backgroundColor: 'rgba(0,0,0,0.4)' }]}>
    <View
      style={[
        'flex_center',
        {
          width: transformSize(308),
          height: transformSize(280),
          borderRadius: transformSize(30),
          backgroundColor: '#fff',
        },
      ]}
    >
      <Pag
        source="dy/animation/loading/loading.pag"
        style={{ width: transformSize(134), height: transformSize(160) }}
      />
      <Text style="fs_28, c_#6e6e86">{G.LANG.load_more_text}</Text>
    </View>
  </View>
);
