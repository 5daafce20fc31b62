import { URLs } from './URLs'

const NORMAL = 'style="font-weight: 400;"'
const SPACER = '<p> </p>'

const normal = (text: string) => `<span ${NORMAL}>${text}</span>`
const paragraph = (text: string) => `<p>${normal(text)}</p>`
const subHeading = (text: string) => `<p><em>${text}</em></p>`
const link = (address: string, text: string) =>
  `<a href="${address}" target="_blank" rel="noopener">${text}</a>`

/** An entry that is itself a list belongs to the item before it. */
const list = (tag: 'ul' | 'ol', ...entries: string[]) =>
  [
    `<${tag}>`,
    ...entries.map((entry) => (/^<[uo]l>/.test(entry) ? entry : `<li ${NORMAL}>${normal(entry)}</li>`)),
  ]
    .join('\n')
    .replaceAll('\n', '\n   ') + `\n</${tag}>`

const sections = [
  {
    anchor: 'general',
    heading: 'GENERAL INFORMATION',
    blocks: [
      list(
        'ul',
        'The Marketplace brings buyers and sellers together. A sale is a contract between the two of them.',
        `Answers to common questions are in the ${link(URLs.supportURL, 'Help Center')}.`,
      ),
    ],
  },
  {
    anchor: 'requirements',
    heading: 'REQUIREMENTS FOR BUYERS &amp; SELLERS',
    blocks: [
      paragraph('Everyone who buys or sells is asked to:'),
      list(
        'ul',
        'Keep their account details up to date.',
        'Answer messages about an order, in particular about:',
        list('ul', 'Payment', 'Shipping and delivery'),
      ),
      SPACER,
      subHeading('Sellers'),
      paragraph(
        `Sellers state their terms and shipping in their ${link(URLs.SellerOptions, 'seller settings')}.`,
      ),
      SPACER,
      subHeading('Buyers'),
      paragraph(`The ${link(URLs.buyer_Policy, 'Buyer Policy')} applies. An order takes three steps:`),
      list('ol', 'Read the listing and the seller’s terms.', 'Choose “Place order”.', 'Pay for the order.'),
    ],
  },
  {
    anchor: 'third-party',
    heading: 'REQUIREMENTS FOR DISTRIBUTORS AND SHIPPERS',
    blocks: [
      paragraph('Anyone who lists items on behalf of another seller must:'),
      list('ul', 'Have that seller’s permission.', 'Follow the same requirements as every other seller.'),
    ],
  },
  {
    anchor: 'problemorder',
    heading: 'IF THERE IS A PROBLEM WITH AN ORDER',
    blocks: [
      paragraph('First, contact the other party on the order page.'),
      list(
        'ul',
        `If that does not settle it, see ${link(URLs.buyerHelpAndSupport, 'Help with an existing order')}.`,
      ),
    ],
  },
  {
    anchor: 'fees',
    heading: 'PAYMENTS &amp; FEES',
    blocks: [
      subHeading('Payment'),
      list(
        'ol',
        'The total of an order is made up of:',
        list('ol', 'The items', 'Shipping', 'Taxes, if any'),
      ),
      paragraph('The payment provider may charge fees of its own.'),
    ],
  },
  {
    anchor: 'prohibited',
    heading: 'PROHIBITED MARKETPLACE PRACTICES',
    blocks: [
      subHeading('Listings'),
      paragraph('These may not be offered:'),
      list(
        'ul',
        'Items that the seller does not have.',
        `${link(URLs.blockeMarketPlace, 'Items that are blocked from sale')}.`,
      ),
    ],
  },
]

/** The marketplace's policy as HTML: a neutral placeholder, to be replaced by the operator's own wording. */
export const salesTransactionPolicy = [
  '',
  '<p><span class="wysiwyg-font-size-large">This placeholder will be replaced by the operator’s own policy.</span><span class="wysiwyg-font-size-large"></span></p>',
  paragraph(
    `The policy covers all sales in the Marketplace and applies to buyers and sellers, together with the ${link(URLs.TermsofService, 'Terms of Service')} and the ${link(URLs.PrivacyPolicy, 'Privacy Policy')}.`,
  ),
  SPACER,
  ...sections.map(({ anchor, heading }) => paragraph(`<a href="#${anchor}">${heading}</a>`)),
  ...sections.flatMap(({ anchor, heading, blocks }) => [
    SPACER,
    `<h2><a name="${anchor}"></a>${heading}</h2>`,
    ...blocks,
  ]),
].join('\n')
