/**
 * The pages of the web site that the app has too: phones open links to them in the app. An asterisk stands for any text.
 * What each one opens is in `src/navigation/links/parseURLForLinking.ts`.
 */
export const claimedPaths = [
  '/release/*',
  '/*/release/*',
  '/master/*',
  '/*/master/*',
  '/artist/*',
  '/label/*',
  '/user/*',
  '/wantlist',
  '/mywantlist',
  '/seller/*',
  '/marketplace/offers',
  '/sell/list*',
  '/sell/orders',
  '/sell/item/*',
  '/sell/cart*',
]
