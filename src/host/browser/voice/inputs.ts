const RETRY_MS = 2000;

/** Something that can be heard, until it is closed. */
export interface Input {
  node: AudioNode;
  close(): void;
}

export function inputFromTrack(context: AudioContext, track: MediaStreamTrack): Input {
  const stream = new MediaStream([track]);
  // Browsers play a remote stream only if an audio element plays it too.
  const player = new Audio();
  Object.assign(player, { muted: true, srcObject: stream });
  void player.play().catch(() => {});
  return {
    node: new MediaStreamAudioSourceNode(context, { mediaStream: stream }),
    close() {
      player.srcObject = null;
    },
  };
}

/** Plays a file as if it had begun at that time, on the clock of `performance`. */
export function inputFromFile(context: BaseAudioContext, url: string, startedAt: number, loop: boolean): Input {
  const node = new GainNode(context);
  let player: AudioBufferSourceNode | undefined;
  let isClosed = false;
  const play = async (): Promise<void> => {
    const file = await fetch(url);
    if (!file.ok) return;
    const buffer = await context.decodeAudioData(await file.arrayBuffer());
    const now = (performance.now() - startedAt) / 1000;
    if (isClosed || (!loop && now >= buffer.duration)) return;
    player = new AudioBufferSourceNode(context, { buffer, loop });
    player.connect(node);
    player.start(0, now % buffer.duration);
  };
  let retry: ReturnType<typeof setTimeout> | undefined;
  // Without a connection there is nothing to hear, as with every voice; music goes on once it is back.
  const start = (): void =>
    void play().catch(() => {
      if (!isClosed) retry = setTimeout(start, RETRY_MS);
    });
  start();
  return {
    node,
    close() {
      isClosed = true;
      clearTimeout(retry);
      player?.stop();
    },
  };
}
