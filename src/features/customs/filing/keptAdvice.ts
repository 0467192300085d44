import { jsonToString, record } from '~/api/client/read'

/** The user's name for a goods, as the phone has kept it. */
export const keptAdvice = record({ name: jsonToString, model: jsonToString })
