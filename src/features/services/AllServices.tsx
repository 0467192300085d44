import { observer } from 'mobx-react-lite'
import type { ServiceOffer } from '~/api/checkout/services'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { GroupCard } from './parts/GroupCard'
import { PhotoCard } from './parts/PhotoCard'
import { PhotoIntroduction, PhotoWays } from './parts/PhotoDetails'
import { Pairs, TitledPart } from './parts/TitledPart'
import { isKnown } from './rules'
import type { ServicePicker } from './ServicePicker'

export interface ServicesProps {
  picker: ServicePicker
  offer: ServiceOffer
}

export const AllServices = observer(function AllServices({ picker, offer }: ServicesProps) {
  const { chosen, chosenPhotos } = picker
  // Photos are a group of their own, further down. So "no services" counts as chosen here even if photos are chosen.
  const chosenAbove = { ...chosen, pic_type: 0 }
  return (
    <>
      <TitledPart title="选择增值服务">
        <Pairs>
          {offer.service_list.filter(isKnown).map((group, index) => (
            <GroupCard key={index} group={group} chosen={chosenAbove} onClick={() => picker.openGroup(group)} />
          ))}
        </Pairs>
      </TitledPart>
      <Photos picker={picker} offer={offer} />
      <PhotoWays picker={picker} onChoose={picker.choosePhotos} />
      {chosenPhotos?.short_tip && (
        <TitledPart title="服务说明">
          <HtmlContentView html={chosenPhotos.short_tip} className="text-12 text-slate leading-18" />
          <PhotoIntroduction photos={chosenPhotos} />
        </TitledPart>
      )}
    </>
  )
})

const Photos = observer(function Photos({ picker, offer }: ServicesProps) {
  const { pic_service_info: photos, free_service, default_selected_service } = offer
  if (!photos) return null
  return (
    <TitledPart title={photos.title}>
      {free_service.msg && <p className="-mt-4 mb-10 text-12 text-slate">{free_service.msg}</p>}
      <HtmlContentView html={default_selected_service.msg} className="-mt-4 mb-10 text-12 text-red empty:hidden" />
      <Pairs>
        {photos.service_list.map((each) => (
          <PhotoCard key={each.pic_type} photos={each} picker={picker} onClick={() => picker.choosePhotos(each)} />
        ))}
      </Pairs>
    </TitledPart>
  )
})
