import { SOUNDS, type Sound } from './protocol';

type Change = (part: string, sound: Sound) => string;
/** Applies a change to the part of each sound. */
const changed = (from: RTCSessionDescriptionInit, change: Change): RTCSessionDescriptionInit => {
  const [head = '', ...parts] = (from.sdp ?? '').split(/^(?=m=)/m);
  return { type: from.type, sdp: [head, ...parts.map((part, at) => change(part, SOUNDS[at] ?? 'voice'))].join('') };
};

const OPUS = /^a=rtpmap:(\d+) opus\/.*\r\n/m;
/**
 * Lets lost packets be sent again. The media server needs it: it doesn't tell speakers what their listeners have lost, so
 * these would add no corrections.
 */
export const withRepeats = (from: RTCSessionDescriptionInit): RTCSessionDescriptionInit =>
  changed(from, (part) => {
    if (/^a=rtcp-fb:\d+ nack\r$/m.test(part)) return part;
    return part.replace(OPUS, (line, number) => `${line}a=rtcp-fb:${number} nack\r\n`);
  });

/** How this phone sends, which the other side's description decides. Soft passages of music are no silence. */
const SETTINGS: Readonly<Record<Sound, string>> = { voice: ';usedtx=1', music: ';maxaveragebitrate=64000' };
const FEC = 'useinbandfec=1';
/**
 * Sends no packets during silence, which saves most of the traffic in a full room. With many listeners, each of whom gets
 * a copy, fewer and larger packets fit into the line of a mobile phone.
 */
export const thrifty = (from: RTCSessionDescriptionInit, isCrowded = false): RTCSessionDescriptionInit =>
  changed(from, (part, sound) => {
    const isPacked = isCrowded && sound === 'voice';
    const settings = part.replace(FEC, FEC + SETTINGS[sound] + (isPacked ? ';maxaveragebitrate=20000' : ''));
    return settings + (isPacked ? 'a=ptime:60\r\n' : '');
  });
