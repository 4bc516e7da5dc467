type Capability = 'microphone' | 'camera' | 'geolocation';

/** Phones name a permission in their own ways; what a browser has no permission for is always granted. */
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

/** Lets the browser ask the user; "prompt" means that the question was closed without an answer. */
export async function requestPermission(permission: string): Promise<PermissionState> {
  const capability = capabilityOf(permission);
  if (!capability) return 'granted';
  try {
    await use(capability);
    return 'granted';
  } catch (error) {
    const reason = error instanceof DOMException && error.name;
    // Nobody has refused a microphone that isn't there: whoever records says so, and rooms let their user listen.
    if (capability === 'microphone' && reason === 'NotFoundError') return 'granted';
    // The browser may have been allowed what the system refuses to it.
    return reason === 'NotAllowedError' && (await stateOf(capability)) === 'prompt' ? 'prompt' : 'denied';
  }
}
