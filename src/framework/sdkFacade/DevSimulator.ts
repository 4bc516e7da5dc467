import { type Done, isError } from '../core';

interface CannedAnswer {
  err?: unknown;
  result?: unknown;
  label?: string;
  desc?: string;
}

const desc = '代码自动添加的模拟结果，请根据接口情况进行添加！';
const FAILURE: CannedAnswer = { err: -99999, label: '默认失败', desc };
const SUCCESS: CannedAnswer = { result: {}, label: '默认成功', desc };

/** Prepared answers for operations that only the platform supports. */
export class DevSimulator {
  private readonly answers = new Map<string, CannedAnswer[]>();
  constructor(readonly title: string) {}

  addRsp(name: string, answer: CannedAnswer): void {
    this.answers.set(name, [...(this.answers.get(name) ?? []), answer]);
  }
  /** Contains at least one failure and one success. */
  getRspList(name: string): readonly CannedAnswer[] {
    const known = this.answers.get(name) ?? [];
    if (!known.some(({ err }) => isError(err))) this.addRsp(name, FAILURE);
    if (!known.some(({ err }) => !isError(err))) this.addRsp(name, SUCCESS);
    return this.answers.get(name) ?? [];
  }
  /** The first answer that is a success. */
  answer(name: string, done: Done): void {
    done(undefined, this.getRspList(name).find(({ err }) => !isError(err))?.result);
  }
}
