/** On phones the system's back gesture and button work on the navigator itself. */
export const linking = undefined
