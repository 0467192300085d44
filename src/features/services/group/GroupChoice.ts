import { packagingCodes, type ServiceValues } from '~/api/checkout/serviceKinds'
import type { ServiceItem } from '~/api/checkout/services'
import { makeState } from '~/device/makeState'
import { showToastMessage } from '~/ui/feedback/feedback'
import type { ServiceGroupRequest } from '../openers'
import { confirmSealedBox, refuseOdds } from '../questions'
import { findService, isOrderedBy, kindOf } from '../rules'

/** What the user is choosing within one group. Nothing counts before it is confirmed. */
export class GroupChoice {
  chosen: ServiceValues

  constructor(private readonly asked: ServiceGroupRequest) {
    const { group, chosen } = asked
    const packaging = findService(group.service_list, 'packaging_type', chosen.packaging_type)
    // Lets go of a packaging that the goods can't have any more, so that the user doesn't confirm it with the rest.
    this.chosen = packaging && !packaging.can_select ? { ...chosen, packaging_type: 0 } : chosen
    makeState(this)
  }

  isChosen(service: ServiceItem) {
    const kind = kindOf(service)
    return kind !== undefined && isOrderedBy(service, kind, this.chosen[kind])
  }

  /** The one of the group that is chosen. */
  get service() {
    return this.asked.group.service_list.find(this.isChosen)
  }

  /** `value` is what the service is ordered by, or one of the ways in which it can be done. */
  async choose(service: ServiceItem, value: number) {
    const kind = kindOf(service)
    if (!kind || value === this.chosen[kind]) return
    if (!service.can_select) return void showToastMessage(service.error_tips)
    const sealsBox = kind === 'packaging_type' && value === packagingCodes.sealedBox
    if (sealsBox && this.isChosen(service) && !(await confirmSealedBox())) return
    this.chosen = { ...this.chosen, [kind]: value }
  }

  /** Answers what the user has settled on, unless something speaks against it. */
  confirm() {
    return refuseOdds(this.chosen) ? undefined : this.chosen
  }
}
