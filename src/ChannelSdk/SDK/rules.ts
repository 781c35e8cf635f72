/*
 * Checks the arguments of an operation against a table of rules. `checkArguments` goes through the
 * rules of one operation in the order in which they are written and throws at the first one
 * broken, so a caller hears of one problem at a time. Only the outermost members are looked at:
 * what a list or an object holds is not checked.
 */
import { ServiceCode, ServiceError } from './ServiceResult';

/**
 * Without `required`, undefined and null pass, whatever `type` and `values` say.
 */
interface Rule {
  type: 'text' | 'number' | 'boolean' | 'object' | 'list';
  required?: boolean;
  /** The only values allowed. */
  values?: readonly unknown[];
}

const text: Rule = { type: 'text' };
const neededText: Rule = { type: 'text', required: true };
const object: Rule = { type: 'object' };
const neededList: Rule = { type: 'list', required: true };
/**
 * Zero or one as numbers: `true` fails at the type, 2 at the values.
 */
const flag: Rule = { type: 'number', values: [0, 1] };

/** What the arguments of each operation must be. Members without a rule are free. */
const rules = {
  track: { event: neededText, properties: object },
  share: { func: neededText },
  getShareData: { func: neededText },
  shareSchedulingInit: { funcs: { type: 'list' } },
  shareSchedulingReport: {
    func: neededText,
    scheduling_type: { type: 'text', required: true, values: ['share', 'ad'] },
    scheduling_event: { type: 'boolean', required: true },
    properties: object,
  },
  pay: {
    pay_type: {
      type: 'text',
      required: true,
      values: ['minigame', 'minigame_friend', 'wxpub', 'minigame_v2', 'aums'],
    },
    goods_tag: neededText,
    trade_no: neededText,
    is_debug: flag,
    indulge_auth: flag,
    env: flag,
    callback_from: flag,
    notify_url: text,
    noreply: { type: 'boolean' },
    ext: object,
    sessionFromExt: object,
  },
  compensatePayOrder: {
    notify_url: text,
    wx_openid: neededText,
    order_no: neededText,
    amount: { type: 'number', required: true },
    env: flag,
    zone_id: neededText,
    pf: { type: 'text', required: true, values: ['android'] },
  },
  mediaCheckAsync: { urls: neededList, scenes: neededList },
} satisfies Record<string, Record<string, Rule>>;

/** Throws when the arguments break a rule of the operation, and says which. */
export function checkArguments(operation: keyof typeof rules, given: object): void {
  for (const [name, rule] of Object.entries<Rule>(rules[operation])) {
    const value = (given as Record<string, unknown>)[name];
    // Only these two count as missing. An empty text, 0 and false are given, so `goods_tag: ''`
    // passes.
    if (value === undefined || value === null) {
      if (rule.required) fail(operation, `${name} is missing`);
      continue;
    }
    if (typeOf(value) !== rule.type) fail(operation, `${name} must be a ${rule.type}, but is a ${typeOf(value)}`);
    // Compared without conversion. `env: 2` in `pay` ends as "pay: env must be one of 0, 1".
    if (rule.values && !rule.values.includes(value))
      fail(operation, `${name} must be one of ${rule.values.join(', ')}`);
  }
}

function fail(operation: string, problem: string): never {
  throw new ServiceError(ServiceCode.badArguments, `${operation}: ${problem}`);
}

function typeOf(value: unknown): string {
  // `typeof` says "object" for an array too. Without this line a list would pass where an object
  // is asked for, and fail its own rule.
  if (Array.isArray(value)) return 'list';
  return typeof value === 'string' ? 'text' : typeof value;
}
