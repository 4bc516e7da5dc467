type Capability = 'microphone' | 'camera' | 'geolocation';

/** Maps the permission names of phones to browser permissions; those without a counterpart are always granted. */
const CAPABILITIES: readonly [RegExp, Capability][] = [
  [/microphone|record_audio/i, 'microphone'],
  [/camera/i, 'camera'],
  [/location/i, 'geolocation'],
];
const capabilityOf = (permission: string) => CAPABILITIES.find(([name]) => name.test(permission))?.[1];

async function stateOf(capability: Capability): Promise<PermissionState> {
  const status = await navigator.permissions?.query({ name: capability as PermissionName }).catch(() => undefined);
  return status?.state ?? 'prompt';
}

async function use(capability: Capability): Promise<void> {
  if (capability === 'geolocation') {
    await new Promise((found, failed) => navigator.geolocation.getCurrentPosition(found, failed));
    return;
  }
  const media = capability === 'camera' ? { video: true } : { audio: true };
  const stream = await navigator.mediaDevices.getUserMedia(media);
  for (const track of stream.getTracks()) track.stop();
}

export async function checkPermission(permission: string): Promise<PermissionState> {
  const capability = capabilityOf(permission);
  return capability ? stateOf(capability) : 'granted';
}

/** Lets the browser ask the user; "prompt" means that the dialog was closed without an answer. */
export async function requestPermission(permission: string): Promise<PermissionState> {
  const capability = capabilityOf(permission);
  if (!capability) return 'granted';
  try {
    await use(capability);
    return 'granted';
  } catch (error) {
    const reason = error instanceof DOMException && error.name;
    // A missing microphone is not a refusal: recording reports it by itself, and in rooms the user can still listen.
    if (capability === 'microphone' && reason === 'NotFoundError') return 'granted';
    // The browser may have the permission while the system denies it.
    return reason === 'NotAllowedError' && (await stateOf(capability)) === 'prompt' ? 'prompt' : 'denied';
  }
}
