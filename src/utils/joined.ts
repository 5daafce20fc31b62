/** The parts that are there, with a separator between them. */
export const joined = (between: string, ...parts: (string | number | false | null | undefined)[]) =>
  parts.filter(Boolean).join(between)
