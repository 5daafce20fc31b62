import { artistAndLabelScreens } from '@/screens/artistAndLabel/screens'
import { walk } from '../walk'

walk(artistAndLabelScreens, [])
