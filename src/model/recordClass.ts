import { RECORDS, type RecordName, type RecordOf } from '../data/records';
import { ke } from '../framework';

type Made<Base, Name extends RecordName> = new () => Base & RecordOf<Name>;

/** The class of a record's controllers: an accessor for every field of the schema, read and assigned like any field. */
export function recordCtrl<Name extends RecordName>(name: Name): Made<ke.BaseCtrl<RecordOf<Name>>, Name> {
  class RecordCtrl extends ke.BaseCtrl<RecordOf<Name>> {
    static override __className = `G.BaseCtrl_${name}`;
  }
  RecordCtrl.genGsList(Object.keys(RECORDS[name]));
  return RecordCtrl as unknown as Made<ke.BaseCtrl<RecordOf<Name>>, Name>;
}

/** The same for records that belong to no root manager and send no requests. */
export function recordEmitter<Name extends RecordName>(name: Name): Made<ke.Emitter<RecordOf<Name>>, Name> {
  class RecordEmitter extends ke.Emitter<RecordOf<Name>> {
    static override __className = `G.BaseCtrl_${name}`;
  }
  RecordEmitter.genGsList(Object.keys(RECORDS[name]));
  return RecordEmitter as unknown as Made<ke.Emitter<RecordOf<Name>>, Name>;
}
