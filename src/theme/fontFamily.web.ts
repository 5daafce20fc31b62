// A browser without the font would fall back to one with serifs.
export const helveticaNeue = '"Helvetica Neue", Helvetica, Arial, sans-serif'
