import { makeAutoObservable } from 'mobx'

/**
 * Makes a class hold state: components follow its fields, getters are cached, and methods are bound. Replace a record or list in
 * a field instead of changing it, or use `observable.map`, `.set` or `.array`.
 */
export const makeState = (state: object) => void makeAutoObservable(state, {}, { autoBind: true, deep: false })
