import { releaseScreens } from '@/screens/release/screens'
import { walk } from '../walk'

walk(releaseScreens, [])
