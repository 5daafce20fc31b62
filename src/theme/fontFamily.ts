export const helveticaNeue = 'Helvetica Neue'
