import { logger } from '../../core/Logger';
import { seal, unseal } from '../../core/sealedText';
import { host } from '../../engine';

/** What proves to the account service who the player is. */
export interface TokenPair {
  /** Goes with every request. */
  access: string;
  /** Brings a new pair when that one has expired; also signs a returning player in. */
  refresh: string;
}

const key = 'acctToken';

/** The pair of the signed-in account, encrypted on the device. */
export const tokens = {
  read(): TokenPair | undefined {
    const sealed = host().storage.get(key);
    if (!sealed) return undefined;
    try {
      const { access, refresh } = JSON.parse(unseal(sealed)) as Partial<TokenPair>;
      return access && refresh ? { access, refresh } : undefined;
    } catch (error) {
      logger.warn('The tokens on the device cannot be read', error);
      return undefined;
    }
  },

  write({ access, refresh }: TokenPair): void {
    host().storage.set(key, seal(JSON.stringify({ access, refresh })));
  },

  clear(): void {
    host().storage.remove(key);
  },
};
