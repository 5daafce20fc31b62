/** Whether the device's font has the flags of countries. */
export const hasFlagEmoji = true
