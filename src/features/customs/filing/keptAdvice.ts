import { jsonToString, record } from '~/api/road/read'

/** The user's name for a goods, as the phone has kept it. */
export const keptAdvice = record({ name: jsonToString, model: jsonToString })
