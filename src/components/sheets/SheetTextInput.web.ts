// The sheet library's own input calls functions that the browser's lacks, and a browser needs no help here.
export { TextInput as SheetTextInput } from 'react-native'
