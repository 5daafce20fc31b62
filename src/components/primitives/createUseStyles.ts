import { useState } from 'react'

/**
 * Makes a style hook from a style factory. A component gets the same record until one of the parameters differs;
 * pass a record of fixed shape with plain values.
 */
export function createUseStyles<Params extends Record<string, unknown>, Styles>(
  getStyles: (params: Params) => Styles,
) {
  return function useStyles(params: Params): Styles {
    const values = Object.values(params)
    const [held, setHeld] = useState(() => ({ values, styles: getStyles(params) }))
    if (values.every((value, place) => Object.is(value, held.values[place]))) return held.styles

    const next = { values, styles: getStyles(params) }
    setHeld(next)
    return next.styles
  }
}
