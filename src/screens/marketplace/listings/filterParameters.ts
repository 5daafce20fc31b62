import { encodeOnce } from '@/utils/encodeOnce'

export const FILTER_TITLE_TO_PARAM_MAP: Readonly<Record<string, string>> = {
  Currency: 'currency',
  'Ships From': 'ships_from',
  'Format Description': 'm_format_html',
  Format: 'm_format',
  'Media Condition': 'condition',
  'Sleeve Condition': 'sleeve_condition',
  Genre: 'm_genre',
  Genres: 'm_genre',
  Style: 'm_style',
  Styles: 'm_style',
  Released: 'year',
  Year: 'year',
  Country: 'country',
  'Allows Offers': 'allow_offers',
}

type Filter = { title: string; backendValue?: string; displayValue?: string }

/** The end of a marketplace search's query: "&key=value" for each filter. */
export const filterParameters = (filters: readonly Filter[]) =>
  filters
    .map(({ title, backendValue, displayValue }) => {
      const known = Object.hasOwn(FILTER_TITLE_TO_PARAM_MAP, title) && FILTER_TITLE_TO_PARAM_MAP[title]
      const key = known || title.toLowerCase().replace(/\s+/g, '_')
      return `&${encodeURIComponent(key)}=${encodeOnce(backendValue || displayValue || '')}`
    })
    .join('')
