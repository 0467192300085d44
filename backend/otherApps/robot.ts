import { jsonToString, jsonToStringList, listOf, nonEmpty, record } from '../../src/api/client/read'
import { get, postQuietly } from '../../src/api/client/request'

const subject = record({ subject: jsonToString, questions: jsonToStringList })

/** The questions that the robot of customer service can answer. Words for the search follow each after a space. */
export const robotGetQuestions = get('/Robot/getQuestions', nonEmpty(listOf(subject)))
/** Puts a question to the robot. If the robot can do something about it, it asks first, and does it once the request says what is `agreed`. */
export const robotAsk = postQuietly<{ question: string; agreed?: string }, string>('/Robot/ask', nonEmpty(jsonToString))
