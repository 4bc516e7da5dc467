/** What a phone has sent, of which nothing is certain: any field may be missing. */
export type Arrived<Sent> = Sent extends FormData
  ? Sent
  : { readonly [Field in keyof Sent]?: Exclude<Sent[Field], null> };

type FieldsOf<Kinds> = Kinds extends unknown ? keyof Kinds : never;
type FieldOf<Kinds, Field> = Kinds extends unknown
  ? Field extends keyof Kinds
    ? Kinds[Field]
    : string extends keyof Kinds
      ? Kinds[keyof Kinds]
      : never
  : never;
type Lists<Given> = Extract<Given, readonly unknown[]>;
type Records<Given> = Exclude<Extract<Given, object>, readonly unknown[]>;
/** Forbids the fields that a row doesn't name: a renamed one would seem to be a missing optional one. */
type Exactly<Given, Named> = unknown extends Named
  ? unknown
  :
      | Exclude<Given, object>
      | ([Lists<Given>] extends [never] ? never : readonly Exactly<Lists<Given>[number], FieldOf<Named, number>>[])
      | ([Records<Given>] extends [never]
          ? never
          : {
              readonly [Field in FieldsOf<Records<Given>>]?: [FieldOf<Named, Field>] extends [never]
                ? never
                : Exactly<FieldOf<Records<Given>, Field>, FieldOf<Named, Field>>;
            });
/** What a reply has to be, now or later, to be what its row names. */
export type Promised<Given, Reply> = [Given] extends [Promise<infer Later>]
  ? Promise<Reply & Exactly<Later, Reply>>
  : Reply & Exactly<Given, Reply>;
