import { jsonToString, record } from '~/api/client/read'

/** The user's name for an item, as stored on the phone. */
export const storedAdvice = record({ name: jsonToString, model: jsonToString })
