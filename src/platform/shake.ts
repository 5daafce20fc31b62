const SAMPLE_INTERVAL = 100
/** In multiples of gravity; a phone at rest measures 1. */
const STRONG_MOVEMENT = 1.8
const MOVEMENTS_OF_A_SHAKE = 3
const SHAKE_TIME = 1000

export const shake = {
  onShake(listener: () => void): () => void {
    let isStopped = false
    let unsubscribe = () => {}
    let movements: number[] = []

    import('expo-sensors')
      .then(({ Accelerometer }) => {
        if (isStopped) return
        Accelerometer.setUpdateInterval(SAMPLE_INTERVAL)
        const subscription = Accelerometer.addListener(({ x, y, z }) => {
          if (Math.hypot(x, y, z) < STRONG_MOVEMENT) return
          const now = Date.now()
          movements = [...movements.filter((time) => now - time < SHAKE_TIME), now]
          if (movements.length < MOVEMENTS_OF_A_SHAKE) return
          movements = []
          listener()
        })
        unsubscribe = () => subscription.remove()
      })
      .catch(() => {})

    return () => {
      isStopped = true
      unsubscribe()
    }
  },
}
