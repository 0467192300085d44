import { now } from '~/device/clock'
import { pageStands } from '~/device/idle'
import { phone } from '~/device/phone'
import { preferences } from '~/device/preferences'
import { userStore } from './user/user'

const threeDays = 3 * 86_400_000

const readerNow = () => `${userStore.currentUserId} ${phone.appVersion}`

/**
 * What the back end answered at the last visit, to begin the next one with while the new answer is on its way. It counts for the user
 * who got it, in the same version of the app, and for three days.
 */
export class KeptAnswer<Answer> {
  constructor(
    private readonly name: string,
    private readonly request: () => Promise<Answer>,
  ) {}

  get last() {
    const kept = preferences.readJson<{ reader: string; at: number; answer: Answer }>(this.name)
    return kept?.reader === readerNow() && now() - kept.at < threeDays ? kept.answer : undefined
  }

  async ask() {
    const reader = readerNow()
    const answer = await this.request()
    void pageStands().then(() => preferences.write(this.name, { reader, at: now(), answer }))
    return answer
  }
}
