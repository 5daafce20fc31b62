import { marketplaceScreens } from '@/screens/marketplace/screens'
import { walk } from '../walk'

walk(marketplaceScreens, [])
