import { expect, it } from 'vitest';
import { ke } from '../../framework';
import type { Host } from '../../host/contract';
import { openHostPicker } from './hostPicker.native';

it.each([
  ['calls off what would be sent by itself', true],
  ['lets the phone go on copying pictures for a text', false],
])('going back from the wait %s', async (_what, isSentAtOnce) => {
  const sea = { uri: 'file:///sea.jpg' };
  const copies: ((files: object[]) => void)[] = [];
  ke.setHost({ request: () => new Promise((resolve) => copies.push(resolve)) } as unknown as Host);
  const chosen = openHostPicker('pictures', { isSentAtOnce });
  ke.loading.giveUp();
  copies[0]?.([sea]);
  expect(await chosen).toEqual(isSentAtOnce ? undefined : [sea]);
});
