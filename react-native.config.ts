// Apple's simulators have no camera, and the barcode scanner's package can't be built for them.
const forSimulator = { 'react-native-vision-camera-barcode-scanner': { platforms: { ios: null } } }

export default { dependencies: process.env['IOS_SIMULATOR'] ? forSimulator : {} }
