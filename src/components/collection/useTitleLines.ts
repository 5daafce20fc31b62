import { useFontScale } from '@/components/hooks/useFontScale'

/** How many lines the title of a collected or wanted record may take. Large text leaves too little of it in one. */
export const useTitleLines = () => (useFontScale() > 1.3 ? 2 : 1)
