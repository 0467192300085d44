import { makeAutoObservable } from 'mobx'

/**
 * Makes a class hold state: pages follow its fields, getters are worked out once, and methods can be handed around. A record or a list
 * in a field is replaced, never changed. What changes inside is an `observable.map`, `.set` or `.array`.
 */
export const makeState = (state: object) => void makeAutoObservable(state, {}, { autoBind: true, deep: false })
