/*
 * Turns the user's microphone into one outgoing track whose volume can be changed and measured.
 * The audio nodes are built once and stay; opening and closing only attach a device to them or
 * take it away. Opening waits for the browser and perhaps for the user, so every open and close
 * raises a counter, which shows afterwards whether the device is still wanted.
 */
import type { MicrophoneFailure, VoiceQuality } from '../../contract';
import { Meter } from './meter';

const CLEAN: MediaTrackConstraints = { echoCancellation: true, noiseSuppression: true };
/** Automatic gain control spoils singing. */
const HOW: Readonly<Record<VoiceQuality, MediaTrackConstraints>> = {
  speech: { ...CLEAN, autoGainControl: true },
  standard: { ...CLEAN, autoGainControl: true },
  music: { ...CLEAN, autoGainControl: false },
};

/** The user's microphone as a track for the others. */
export class Microphone {
  readonly meter: Meter;
  private readonly gain: GainNode;
  private readonly out: MediaStreamAudioDestinationNode;
  private device?: MediaStream;
  private source?: MediaStreamAudioSourceNode;
  /** Counts the requests: a microphone that opens too late is closed again. */
  private request = 0;

  constructor(
    private readonly context: AudioContext,
    private readonly onLost: () => void,
  ) {
    this.gain = new GainNode(context);
    this.meter = new Meter(context);
    this.out = new MediaStreamAudioDestinationNode(context, { channelCount: 1 });
    // The meter comes after the gain, so it measures what the others receive, not what the device
    // picks up.
    this.gain.connect(this.meter.node).connect(this.out);
  }

  async open(quality: VoiceQuality): Promise<void> {
    const request = ++this.request;
    if (this.device) return;
    const device = await ask(HOW[quality]);
    // Closed or requested again while the browser was asking. Without stopping it, the device
    // would stay in use with nothing left to close it.
    if (request !== this.request) {
      for (const track of device.getTracks()) track.stop();
      return;
    }
    this.device = device;
    this.source = new MediaStreamAudioSourceNode(this.context, { mediaStream: device });
    this.source.connect(this.gain);
    for (const track of device.getTracks()) {
      // Fires when the device is unplugged or its permission withdrawn, but not after stop(), so
      // an ordinary close() doesn't report a loss.
      track.onended = () => {
        this.close();
        this.onLost();
      };
    }
  }
  close(): void {
    // Also cancels an open() that is still waiting.
    this.request++;
    this.source?.disconnect();
    for (const track of this.device?.getTracks() ?? []) track.stop();
    this.device = undefined;
  }

  get track(): MediaStreamTrack | undefined {
    // The output has a track even without a device, so the device decides whether there is
    // anything to send.
    return this.device && this.out.stream.getAudioTracks()[0];
  }
  set volume(volume: number) {
    this.gain.gain.value = volume;
    // Some browsers let go of a microphone that nobody may hear, and take it again without a question.
    for (const track of this.device?.getTracks() ?? []) track.enabled = volume > 0;
  }
}

/**
 * Only a refusal is told apart; every other failure counts as a missing microphone.
 */
async function ask(audio: MediaTrackConstraints): Promise<MediaStream> {
  try {
    return await navigator.mediaDevices.getUserMedia({ audio });
  } catch (error) {
    const isRefused = error instanceof DOMException && error.name === 'NotAllowedError';
    throw { code: (isRefused ? 'refused' : 'missing') satisfies MicrophoneFailure };
  }
}
