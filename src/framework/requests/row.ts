/** What a server reads of a request, and what it answers. */
export interface Row<Sent extends object = object, Reply = unknown> {
  sent: Sent;
  reply: Reply;
}
/** The same for a path; other servers than ours also know paths that no table names. */
export type AnswerAt<Table, Path> = Path extends keyof Table
  ? Table[Path] extends Row<infer _Sent, infer Reply>
    ? Reply
    : never
  : unknown;
export type SentAt<Table, Path> = Path extends keyof Table
  ? Table[Path] extends Row<infer Sent>
    ? Sent
    : never
  : object;
