import { ApolloLink } from '@apollo/client'
import { screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { of, throwError } from 'rxjs'
import { renderScreen } from '@/components/testing/renderScreen'
import { graphqlClient } from '@/core/graphqlClient'
import { tellChanged, tellReturn } from '@/state/changes'
import { useCopiesForSale } from './useCopiesForSale'

const Row = () => <Text>{`${useCopiesForSale(7).copies} for sale`}</Text>

test('a row that appears again asks again after a sale, a long absence or a failure, and otherwise not', async () => {
  let asked = 0
  graphqlClient.setLink(
    new ApolloLink(() => {
      asked += 1
      if (asked === 3) return throwError(() => new Error('No connection'))
      const texts = { __typename: 'Release', id: 'a', country: '', title: '', released: '', siteUrl: '' }
      const release = { ...texts, vellomiId: 7, copiesForSale: asked, lowestPrice: null, inWantlist: null }
      return of({ data: { release } })
    }),
  )
  const nothing = () => {}
  for (const [happened, copies] of [
    [nothing, 1],
    [nothing, 1],
    [() => tellChanged(['market']), 2],
    [nothing, 2],
    // This reply does not arrive.
    [() => tellReturn('longReturn'), 2],
    [nothing, 4],
    [nothing, 4],
  ] as const) {
    happened()
    const { unmount } = await renderScreen(Row)
    screen.getByText(`${copies} for sale`)
    unmount()
  }
})
