import { render, screen } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { useWindowDimensions } from 'react-native'
import * as icons from '@/icons'

jest.mock('react-native/Libraries/Utilities/useWindowDimensions', () => ({ default: jest.fn() }))

const { ArrowLeftIcon, CheckCircleIcon, CloseIcon, ProfileIcon, SleeveIcon } = icons

function boxAt(fontScale: number, Icon: ComponentType<icons.IconProps>, props: icons.IconProps = {}) {
  jest.mocked(useWindowDimensions).mockReturnValue({ fontScale, width: 390, height: 844, scale: 2 })
  render(<Icon {...props} testID="icon" />)
  const { bbWidth, bbHeight } = screen.getByTestId('icon').props
  return [Number(bbWidth), Number(bbHeight)]
}

it.each([
  ['keeps its box up to 2.5', 2.5, ArrowLeftIcon, {}, [24, 24]],
  ['takes its large box above 2.5', 2.6, ArrowLeftIcon, {}, [40, 40]],
  ['follows the text size', 1.5, CheckCircleIcon, {}, [36, 36]],
  ['lets a given size win', 3, ProfileIcon, { width: 16, height: 16 }, [16, 16]],
  ['takes one given side alone', 1, SleeveIcon, { width: 30 }, [30, 18]],
  ['stays square when it is a plain icon', 1, CloseIcon, { height: '12' }, [12, 12]],
] as const)('an icon %s', (_, fontScale, Icon, props, box) => {
  expect(boxAt(fontScale, Icon, props)).toEqual(box)
})

it('draws every icon of the index without any property', () => {
  for (const Icon of Object.values(icons) as ComponentType[]) expect(() => render(<Icon />)).not.toThrow()
  // No icon may go missing.
  expect(Object.keys(icons).length).toBeGreaterThanOrEqual(202)
})
