import { ordersScreens } from '@/screens/orders/screens'
import { walk } from '../walk'

walk(ordersScreens, [])
