import { type Skin, skinStatus } from '~/api/content/skins'
import { makeState } from '~/device/makeState'
import { openActionLink } from '~/navigation/links'
import { isSkinOutOfPeriod, skinStore } from '~/stores/appearance/skins'
import { LatestRequest } from '~/stores/LatestRequest'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

/** Known skins show while the list reloads. */
export class SkinList {
  outcome?: 'loaded' | 'failed'
  private readonly request = new LatestRequest()

  constructor(private readonly onUsed: () => void) {
    makeState(this)
  }

  refresh() {
    return this.request.send(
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

  async applySkin(skin: Skin) {
    if (skin.status !== skinStatus.owned) {
      await openActionLink(skin.action)
      return this.refresh()
    }
    if (isSkinOutOfPeriod(skin)) return showToastMessage('已过期')
    skinStore.apply(skin)
    this.onUsed()
  }

  dispose() {
    this.request.cancel()
  }
}
