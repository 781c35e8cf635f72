/** What every operation of the account service ends with. `code` 0 is a success. */
export interface ServiceResult<Data = Record<string, unknown>> {
  code: number;
  msg: string;
  data: Data;
  /** The service has answered and said no, in `msg`. Without it a failure is the client's own: nobody was reached. */
  refused?: boolean;
}

/** How an operation tells its result. It does so once, whatever happens. */
export interface Callbacks<Data = Record<string, unknown>> {
  complete?(result: ServiceResult<Data>): void;
}

/** Codes of the client's own. The service may use the same numbers for others: see `refused`. */
export const ServiceCode = {
  ok: 0,
  /** A failure without a code of its own. */
  unknown: 1000,
  networkError: 1100,
  timeout: 1131,
  aborted: 1132,
  status500: 1500,
  badArguments: 1001,
  notInitialised: 2001,
  /** The player refused a permission. */
  friendsRefused: 6022,
  gameClubRefused: 6023,
} as const;

/** An operation that did not succeed. */
export class ServiceError extends Error {
  constructor(
    readonly code: number,
    message: string,
    readonly data: unknown = {},
    readonly refused = false,
  ) {
    super(message);
  }
}

/** The same as a result. */
export function failureRecord(error: unknown): ServiceResult {
  if (error instanceof ServiceError) {
    const { code, message: msg, data, refused } = error;
    return { code, msg, data: (data ?? {}) as Record<string, unknown>, refused };
  }
  return { code: ServiceCode.unknown, msg: (error as Error)?.message ?? String(error), data: {} };
}

/** Runs an operation and tells its result. */
export async function finish<Data>(
  callbacks: Callbacks<Data> | undefined,
  work: () => Promise<ServiceResult<Data>>,
): Promise<void> {
  let result: ServiceResult<Data>;
  try {
    result = await work();
  } catch (error) {
    result = failureRecord(error) as ServiceResult<Data>;
  }
  callbacks?.complete?.(result);
}
