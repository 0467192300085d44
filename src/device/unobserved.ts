import { _getGlobalState, _isComputingDerivation, configure } from 'mobx'
import * as react from 'react'

/** React has somebody here who knows what is being drawn, for as long as it draws. It tells nobody else. */
const inside: { A?: object | null } = Reflect.get(react, '__CLIENT_INTERNALS_DO_NOT_USE_OR_WARN_USERS_THEY_CANNOT_UPGRADE')

/**
 * While developing, the console names each state that a component reads without being an `observer`: the screen wouldn't follow it.
 * MobX can watch over reads, but not only over those that happen while React draws, so that its own switch for that is replaced.
 */
configure({ observableRequiresReaction: true })
Object.defineProperty(_getGlobalState(), 'allowStateReads', {
  get: () => !inside.A || _isComputingDerivation(),
  set: () => {},
})
