import { communityScreens } from '@/screens/community/screens'
import { walk } from '../walk'

walk(communityScreens, [])
