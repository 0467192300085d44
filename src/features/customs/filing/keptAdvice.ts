import { jsonToString, record } from '~/api/client/read'

/** The user's name for an item, as the phone has kept it. */
export const keptAdvice = record({ name: jsonToString, model: jsonToString })
