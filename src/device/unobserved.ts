import { _getGlobalState, configure } from 'mobx'
import * as react from 'react'

/** React's own state. `A` holds an object for as long as React draws. */
const inside: { A?: object | null } = Reflect.get(react, '__CLIENT_INTERNALS_DO_NOT_USE_OR_WARN_USERS_THEY_CANNOT_UPGRADE')

/**
 * While developing, MobX names in the console each state that a component reads without being an `observer`: the screen wouldn't follow it.
 * By itself it would name all that is read after a tap, too, so that its switch is on only while React draws.
 */
configure({ observableRequiresReaction: true })
Object.defineProperty(_getGlobalState(), 'observableRequiresReaction', { get: () => Boolean(inside.A) })
