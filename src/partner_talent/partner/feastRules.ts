import { EGlobalId } from '../../core/Enums';

// Rules of the team feast that the client and the local server share.

/** What opens a seat. */
export enum SeatKind {
  roleLevel = 1,
  lifeCard = 21,
  teamLevel = 23,
}

export interface Host {
  level: number;
  lifeCard: boolean;
  teamLevel: number;
}

/** The seats of the table's text ("1:1;21:1;23:40"), in its order. */
export function feastSeats(text: string, host: Host): { kind: SeatKind; open: boolean }[] {
  return text
    .split(';')
    .filter(Boolean)
    .map(entry => {
      const [kind = 0, needed = 0] = entry.split(':').map(Number);
      const open =
        (kind === SeatKind.roleLevel && host.level >= needed) ||
        (kind === SeatKind.lifeCard && host.lifeCard) ||
        (kind === SeatKind.teamLevel && host.teamLevel >= needed);
      return { kind, open };
    });
}

/** What a feast with `seated` partners yields before privileges. `global` reads a row of `GlobalCfg`. */
export function feastYield(global: (id: number) => string | number, seated: number) {
  const pair = (id: number) => {
    const [base, step] = String(global(id)).split(';').map(Number);
    return [base || 1, step || 0.1] as const;
  };
  const extra = Math.max(0, seated - 1);
  const [exp, growth] = pair(EGlobalId.feastHeroExp);
  const [tokens, more] = pair(EGlobalId.feastTokens);
  return {
    heroExp: Math.round(exp + exp * growth * extra),
    affection: Number(global(EGlobalId.feastAffection)),
    tokens: Math.round(tokens + more * extra),
  };
}
