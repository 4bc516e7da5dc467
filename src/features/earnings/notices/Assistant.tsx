import type { ReactNode } from 'react';
import { worded } from '../../../data';
import { Image, ScrollView, View } from '../../../framework/rx';
import { PageHeader } from '../../../ui';
import { assistantStyles as S } from '../sheets';
import { ServiceCard } from './ServiceCard';

const NOTICES = [1, 2, 3];

/** Examples of the assistant's messages about withdrawals. */
export default function Assistant(): ReactNode {
  return (
    <View style={S.page}>
      <PageHeader navTitle={worded('晴果小助手')} />
      <Image source="icon_more" style={S.more} />
      <ScrollView>
        {NOTICES.map((nodeType) => (
          <ServiceCard key={nodeType} nodeType={nodeType} />
        ))}
        <View style={S.end} />
      </ScrollView>
    </View>
  );
}
