/*
 * Checks both description changes on an offer with two identical Opus parts: by position, the
 * first counts as voice and the second as music.
 */
import { expect, it } from 'vitest';
import { thrifty, withRepeats } from './descriptions';

const SOUND = [
  'm=audio 9 UDP/TLS/RTP/SAVPF 111',
  'a=rtpmap:111 opus/48000/2',
  'a=fmtp:111 minptime=10;useinbandfec=1',
  '',
].join('\r\n');
const OFFER = { type: 'offer', sdp: `v=0\r\n${SOUND}${SOUND}` } as const;

it('saves silence and, with many listeners, bytes of the voice, but nothing of the music', () => {
  const settings = (isCrowded: boolean) => thrifty(OFFER, isCrowded).sdp?.match(/(?<=useinbandfec=1).*|a=ptime.*/g);
  expect(settings(false)).toEqual([';usedtx=1', ';maxaveragebitrate=64000']);
  expect(settings(true)).toEqual([';usedtx=1;maxaveragebitrate=20000', 'a=ptime:60', ';maxaveragebitrate=64000']);
});

it('asks once for lost packets of each sound', () => {
  // The second call finds a nack line in each part and returns it unchanged, hence two matches,
  // not four.
  expect(withRepeats(withRepeats(OFFER)).sdp?.match(/a=rtcp-fb:111 nack\r\n/g)).toHaveLength(2);
});
