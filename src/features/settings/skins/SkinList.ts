import { type Skin, skinStatus } from '~/api/content/skins'
import { makeState } from '~/device/makeState'
import { openActionLink } from '~/navigation/links'
import { isSkinOutOfPeriod, skinStore } from '~/stores/appearance/skins'
import { LatestRequest } from '~/stores/LatestRequest'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

/** The skins that the user can have. Those that are known show while the list is read again. */
export class SkinList {
  /** How the last reading ended. Undefined until one has. */
  outcome?: 'loaded' | 'failed'
  private readonly answer = new LatestRequest()

  /** Called once the user has put on a skin. */
  constructor(private readonly onUsed: () => void) {
    makeState(this)
  }

  refresh() {
    return this.answer.send(
      skinStore.refresh,
      () => this.end('loaded'),
      (error) => {
        this.end('failed')
        showToastMessage(messageOf(error))
      },
    )
  }

  private end(outcome: SkinList['outcome']) {
    this.outcome = outcome
  }

  /** Puts on a skin that the user owns, or lets them get it. */
  async use(skin: Skin) {
    if (skin.status !== skinStatus.owned) {
      await openActionLink(skin.action)
      return this.refresh()
    }
    if (isSkinOutOfPeriod(skin)) return showToastMessage('已过期')
    skinStore.apply(skin)
    this.onUsed()
  }

  dispose() {
    this.answer.drop()
  }
}
