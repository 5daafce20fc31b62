import 'react-native-gesture-handler/jestSetup'
import { render } from '@testing-library/react-native'
import { ComponentsPage } from './components'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

test('the page of the building blocks can be drawn', () => {
  const page = render(<ComponentsPage />)
  page.getByText('Releases and listings')
  page.getByText('Texts and pictures')
})
