import { Regex } from './regex'

test('a phone number may be grouped in any way, and only what cannot be one is refused', () => {
  const accepted = [
    '+44 20 7946 0958',
    '+44 (0)20 7946 0958',
    '06 12 34 56 78',
    '030/123456‑78',
    '(617) 555-0123 x12',
    '6175550123 ext. 12',
    '491701234',
    '\u202a+44 20 7946 0958\u202c',
    '٠٦ ١٢ ٣٤ ٥٦ ٧٨',
  ]
  const refused = [
    '12',
    '555',
    'call me',
    'ann@pay.example',
    '0612a345678',
    '12345678901234567',
    '+',
    '1+234567',
  ]
  expect([...accepted, ...refused].filter((text) => Regex.phoneRegex.test(text))).toEqual(accepted)
})
