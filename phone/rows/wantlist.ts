import { wantlistScreens } from '@/screens/wantlist/screens'
import { walk } from '../walk'

walk(wantlistScreens, [])
