import { configure } from 'mobx'
import { vi } from 'vitest'

// As in the app: state is changed by plain assignments.
configure({ enforceActions: 'never' })

// Long enough for a machine with much else to do.
const { waitFor, waitUntil } = vi
vi.waitFor = (check, options = 30_000) => waitFor(check, options)
vi.waitUntil = (check, options = 30_000) => waitUntil(check, options)
