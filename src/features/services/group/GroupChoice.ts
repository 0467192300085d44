import { packagingCodes, type ServiceValues } from '~/api/checkout/serviceKinds'
import type { ServiceItem } from '~/api/checkout/services'
import { makeState } from '~/device/makeState'
import { showToastMessage } from '~/ui/feedback/feedback'
import type { ServiceGroupRequest } from '../openers'
import { confirmSealedBox, refuseConflict } from '../questions'
import { findService, offersVariant, serviceKindOf } from '../rules'

/** The choice counts once the user confirms the sheet. */
export class GroupChoice {
  chosen: ServiceValues

  constructor(private readonly request: ServiceGroupRequest) {
    const { group, chosen } = request
    const packaging = findService(group.service_list, 'packaging_type', chosen.packaging_type)
    // Removes a packaging that isn't possible any more, so that the user doesn't confirm it with the other services.
    this.chosen = packaging && !packaging.can_select ? { ...chosen, packaging_type: 0 } : chosen
    makeState(this)
  }

  isChosen(service: ServiceItem) {
    const kind = serviceKindOf(service)
    return kind !== undefined && offersVariant(service, kind, this.chosen[kind])
  }

  get service() {
    return this.request.group.service_list.find(this.isChosen)
  }

  /** `value` is the number of the service, or of one of its variants. */
  async choose(service: ServiceItem, value: number) {
    const kind = serviceKindOf(service)
    if (!kind || value === this.chosen[kind]) return
    if (!service.can_select) return void showToastMessage(service.error_tips)
    const sealsBox = kind === 'packaging_type' && value === packagingCodes.sealedBox
    if (sealsBox && this.isChosen(service) && !(await confirmSealedBox())) return
    this.chosen = { ...this.chosen, [kind]: value }
  }

  confirm() {
    return refuseConflict(this.chosen) ? undefined : this.chosen
  }
}
