/** Fixed places of a few windows above all others of their layer. */
export const UIZindex = {
  UI_Login: 100_000,
  UI_ChoseRole: 100_001,
  UI_ChooseServer: 100_002,
  UI_Toast: 999_999,
} as const;
