import { jsonToInt, jsonToString, type Reader, record } from '~/api/road/read'
import { now, timeSince } from '~/device/clock'
import { pageStands } from '~/device/idle'
import { phone } from '~/device/phone'
import { PhoneValue } from './kept/PhoneValue'
import { userStore } from './user/user'

const threeDays = 3 * 86_400_000

const readerNow = () => `${userStore.currentUserId} ${phone.appVersion}`

/**
 * What the back end answered at the last visit, to begin the next one with while the new answer is on its way. It counts for the user
 * who got it, in the same version of the app, and for three days. The phone has room for that of one user.
 */
export class KeptAnswer<Answer, Begun = Answer> {
  private readonly kept

  /** `read` gives nothing for what can't be begun with. Such an answer leaves the one before in its place. */
  constructor(
    name: string,
    private readonly request: () => Promise<Answer>,
    private readonly read: Reader<Begun | undefined>,
  ) {
    this.kept = new PhoneValue(`kept_${name}`, record({ reader: jsonToString, at: jsonToInt, answer: (json) => json }))
  }

  get last() {
    const { reader, at, answer } = this.kept.value
    return reader === readerNow() && timeSince(at) < threeDays ? this.read(answer) : undefined
  }

  readonly forget = () => this.kept.forget()

  async ask() {
    const reader = readerNow()
    const answer = await this.request()
    void pageStands().then(() => this.read(answer) && this.kept.keep({ reader, at: now(), answer }))
    return answer
  }
}
