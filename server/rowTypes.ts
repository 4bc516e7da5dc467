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
/** Fields of the type `any`, such as a map that was made of plain lists: nobody would know what they contain. */
type Unchecked<Kinds> = Kinds extends unknown
  ? { [Field in keyof Kinds]-?: 0 extends 1 & Kinds[Field] ? Field : never }[keyof Kinds]
  : never;
/** Forbids the fields that a row doesn't name: a renamed one would seem to be a missing optional one. */
export type Exactly<Given, Named> = unknown extends Named
  ? unknown
  :
      | Exclude<Given, object>
      | ([Lists<Given>] extends [never] ? never : readonly Exactly<Lists<Given>[number], FieldOf<Named, number>>[])
      | ([Records<Given>] extends [never] ? never : Fields<Records<Given>, Named>);
type Fields<Given, Named> = [Unchecked<Given>] extends [never]
  ? {
      readonly [Field in FieldsOf<Given>]?: [FieldOf<Named, Field>] extends [never]
        ? never
        : Exactly<FieldOf<Given, Field>, FieldOf<Named, Field>>;
    }
  : never;
/** What a reply has to be, now or later, to be what its row names. */
export type Promised<Given, Reply> = [Given] extends [Promise<infer Later>]
  ? Promise<Reply & Exactly<Later, Reply>>
  : Reply & Exactly<Given, Reply>;
