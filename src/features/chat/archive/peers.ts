import { chatArchive } from './ChatArchive';

/** The people with whom the messages of this phone's first archive were exchanged. */
export async function peersInArchive(own: string): Promise<string[]> {
  try {
    const messages = await chatArchive.getMsgs(own);
    return [
      ...new Set(
        messages.map(({ messageSender, messageRecipient }) =>
          messageSender === own ? messageRecipient : messageSender,
        ),
      ),
    ];
  } catch {
    return [];
  }
}
