import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { ScrollView, Text } from '../../../framework/rx';
import { du, getBottomSpace, useAnswer } from '../../../ui';

interface Paragraph {
  name?: string;
  attr?: unknown;
  text?: string;
}
type Part = 'protocol' | 'privacy';

const INDENT = ' '.repeat(8);

/** One part of the account server's agreement, as plain text. */
export function AgreementText({ part }: { part: Part }): ReactNode {
  const { data, pending } = useAnswer(() =>
    G.sendGetRequest<Partial<Record<Part, Paragraph[]>>>(G.sdkCfg.appConfigData.agreementUrl ?? ''),
  );
  return (
    <ScrollView contentContainerStyle={{ padding: du(36), paddingBottom: du(36) + getBottomSpace() }}>
      {pending}
      {data?.[part]
        ?.filter(({ name }) => name !== 'title')
        .map(({ name, attr, text }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the paragraphs never change their order.
          <Text key={index} style={{ fontSize: 12, lineHeight: 20, color: '#444', marginBottom: 6 }}>
            {name === 'p' && !attr ? INDENT : ''}
            {text}
          </Text>
        ))}
    </ScrollView>
  );
}
