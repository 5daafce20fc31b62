import { ROUTES, type RouteTree } from '@/constants/routes'
import { endLuciqFlow, LuciqFlow } from '@/core/luciqFlow'
import { camera } from '@/platform/camera'
import { openScreen } from './navigate'

/** Opens the barcode scanner, after asking for the camera. The scanner itself tells what to do without it. */
export async function openScanner(routes?: RouteTree) {
  const hasPermission = await mayUseCamera().catch(() => false)
  endLuciqFlow(LuciqFlow.StartToBarcode)
  openScreen(ROUTES.BARCODE_SCANNER, { hasPermission, routes })
}

async function mayUseCamera() {
  if ((await camera.permissionStatus()) === 'granted') return true
  const answer = await camera.requestPermission()
  // The scanner slides in once the system's question has gone.
  await new Promise((resolve) => setTimeout(resolve, 200))
  return answer === 'granted'
}
