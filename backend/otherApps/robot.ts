import { jsonToString, jsonToStringList, listOf, nonEmpty, record } from '../../src/api/client/read'
import { get, postQuietly } from '../../src/api/client/request'

const subject = record({ subject: jsonToString, questions: jsonToStringList })

/** The questions that the robot can answer, each followed by a space and search terms. */
export const robotGetQuestions = get('/Robot/getQuestions', nonEmpty(listOf(subject)))
/** Asks the robot. If it can act on the question, the user confirms that first, and the request is repeated with `agreed`. */
export const robotAsk = postQuietly<{ question: string; agreed?: string }, string>('/Robot/ask', nonEmpty(jsonToString))
