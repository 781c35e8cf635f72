import { EServerState } from '../../core/Enums';

const colors: Record<number, string> = {
  [EServerState.NONE]: '#359932',
  [EServerState.MAINTAIN]: '#808080',
  [EServerState.FULL]: '#c25353',
  [EServerState.TEST]: '#edac2e',
};

/** The colour that tells how a server is doing. */
export function stateColor(state: EServerState | undefined): string {
  return colors[state ?? EServerState.NONE] ?? colors[EServerState.NONE]!;
}
