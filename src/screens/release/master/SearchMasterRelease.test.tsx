import { ApolloLink } from '@apollo/client'
import { act, fireEvent, screen } from '@testing-library/react-native'
import { NEVER } from 'rxjs'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { graphqlClient } from '@/core/graphqlClient'
import { answer, requests } from '@/state/testServer'
import { SearchMasterRelease } from './SearchMasterRelease'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const answerMaster = (status: number) =>
  act(() =>
    answer(
      status,
      '',
      requests.find(({ call }) => call === 'GET /masters/7'),
    ),
  )

test('a master that did not load can be tried again; the page of one that is gone can only be closed', async () => {
  graphqlClient.setLink(new ApolloLink(() => NEVER))
  await renderScreen(SearchMasterRelease, {
    route: ROUTES.MASTER_RELEASE,
    params: { master_url: '/masters/7' },
  })
  await answerMaster(422)
  await act(async () => fireEvent.press(screen.getByText('Retry')))
  await answerMaster(404)
  screen.getByText('Record Scratch.')
  expect(screen.queryByText('Retry')).toBeNull()
  await act(async () => fireEvent.press(screen.getByText('Go Back')))
  expect(shownRoute()?.name).toBe('Beneath')
})
