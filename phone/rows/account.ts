import { accountScreens } from '@/screens/account/screens'
import { walk } from '../walk'

walk(accountScreens, [])
