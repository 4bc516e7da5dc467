import { chatArchive } from './ChatArchive';

/** The users with whom messages in the old database were exchanged. */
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
