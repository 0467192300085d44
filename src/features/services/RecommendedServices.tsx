import { observer } from 'mobx-react-lite'
import { hasAnyService } from '~/api/checkout/serviceKinds'
import type { RecommendedService } from '~/api/checkout/services'
import { TextButton } from '~/ui/input/TextButton'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import type { ServicesProps } from './AllServices'
import { GroupCard } from './parts/GroupCard'
import { PhotoCard } from './parts/PhotoCard'
import { PhotoIntroduction, PhotoWays } from './parts/PhotoDetails'
import { Pairs, TitledPart } from './parts/TitledPart'
import { isKnown } from './rules'

export const RecommendedServices = observer(function RecommendedServices({ picker, offer }: ServicesProps) {
  const services = offer.recommend_service.recommend_service
  const nothing = services.find(({ field }) => field === 'no_service')
  const { chosen, chosenPhotos } = picker
  const cardOf = (service: RecommendedService, index: number) => {
    const choose = () => picker.chooseRecommended(service)
    return service.field === 'pic_type' ? (
      <PhotoCard key={index} photos={service} picker={picker} onClick={choose} />
    ) : (
      <GroupCard key={index} group={service} chosen={chosen} onClick={choose} />
    )
  }
  return (
    <>
      <TitledPart title="选择增值服务">
        <Pairs>{services.filter((service) => isKnown(service) && service.field !== 'authenticate_type').map(cardOf)}</Pairs>
        <TextButton hasArrow className="mx-auto mt-12 text-13 text-slate flex!" onClick={picker.showAll}>
          我是老手 查看全部服务
        </TextButton>
      </TitledPart>
      <PhotoWays picker={picker} onChoose={picker.chooseRecommended} />
      <TitledPart title="服务说明">
        <HtmlContentView
          html={(!hasAnyService(chosen) && nothing?.short_tip) || offer.not_selected_tips}
          className="text-12 text-slate leading-18"
        />
        {chosenPhotos && <PhotoIntroduction photos={chosenPhotos} />}
      </TitledPart>
    </>
  )
})
