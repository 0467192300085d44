import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { AttachService, ServiceItem } from '~/api/checkout/services'
import { Choice } from '~/ui/input/choices/Choice'
import { ExpandButton } from '~/ui/layout/rows/Collapsible'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import type { ServicePicker } from '../ServicePicker'
import { Paragraphs, TipBox } from './Texts'
import { Pairs, TitledPart } from './TitledPart'

interface PhotoWaysProps {
  picker: ServicePicker
  onChoose: (photos: ServiceItem, variant: AttachService) => unknown
}

export const PhotoWays = observer(function PhotoWays({ picker: { chosen, chosenPhotos }, onChoose }: PhotoWaysProps) {
  if (!chosenPhotos?.attach_service.length) return null
  return (
    <TitledPart title="检查方式">
      <Pairs>
        {chosenPhotos.attach_service.map((variant) => (
          <Choice
            key={variant.pic_type}
            chosen={variant.pic_type === chosen.pic_type}
            onClick={() => onChoose(chosenPhotos, variant)}
          >
            {variant.desc}
          </Choice>
        ))}
      </Pairs>
    </TitledPart>
  )
})

export function PhotoIntroduction({ photos }: { photos: ServiceItem }) {
  const [isOpen, setIsOpen] = useState(false)
  if (!photos.pic_type || !photos.content.length) return null
  return (
    <>
      <ExpandButton isOpen={isOpen} onChange={setIsOpen}>
        服务介绍
      </ExpandButton>
      {isOpen && (
        <div className="flex scroll-mb-120 flex-col gap-6 rounded-12 bg-mist p-12" ref={bringIntoView}>
          <Paragraphs of={photos} />
          <HtmlContentView html={photos.tips} className="text-12 text-red empty:hidden" />
          <TipBox html={photos.service_tips} />
        </div>
      )}
    </>
  )
}

function bringIntoView(box: HTMLElement | null) {
  box?.scrollIntoView({ block: 'nearest' })
}
