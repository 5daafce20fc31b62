import { translate } from './translate'

test('finds the text of exactly that key', () => {
  expect(translate('AddToWantlist')).toBe('Add to \n Wantlist')
  expect(translate('AddtoWantlist')).toBe('Add to Wantlist')
})

test('fills in the placeholders', () => {
  expect(translate('listenTo', { album: 'Blue Train', artist: 'John $& Coltrane' })).toBe(
    'Listen to the complete album Blue Train by John $& Coltrane on Apple Music.',
  )
})
