/** Whether the service lets the user sell: the account has a seller record, and no condition in it is unmet. */
export const canUserSell = (details: { uid?: number | null } | null | undefined): boolean =>
  Boolean(details?.uid) && !Object.values<unknown>(details ?? {}).includes(false)
