// The emulator reaches the machine it runs on under this address.
export const developmentHost = 'http://10.0.2.2:8080'
