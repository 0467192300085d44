import { useState } from 'react'
import {
  jsonToObject,
  jsonToString,
  listOrMembersOf,
  orEmpty,
  type Reader,
  type RecordOf,
  record,
  within,
} from '~/api/client/read'
import { PageCarousel, type PageCarouselProps } from '~/ui/carousel/PageCarousel'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { pictureLabel } from '~/ui/text/pictureLabel'

export const groupPictures = orEmpty(listOrMembersOf(record({ action: jsonToString, banner_img: jsonToString })))
export type GroupPicture = RecordOf<typeof groupPictures>[number]
/** After how many seconds the picture changes by itself. */
export const rotationTime = within(0.5, 3600)

/**
 * Collects the groups of an element, whose fields are named after them: `banner_first_name` is the `name` of the group "first".
 */
export const spreadGroups =
  <Name extends string, Group>(names: readonly Name[], read: Reader<Group>) =>
  (json: unknown) => {
    const fields = Object.entries(jsonToObject(json) ?? {})
    const readGroup = (start: string) =>
      read(
        Object.fromEntries(fields.flatMap(([key, value]) => (key.startsWith(start) ? [[key.slice(start.length), value]] : []))),
      )
    return Object.fromEntries(names.map((name) => [name, readGroup(`banner_${name}_`)])) as Record<Name, Group>
  }

interface GroupCarouselProps extends Pick<PageCarouselProps, 'axis' | 'showPageIndicator' | 'className'> {
  pictures: GroupPicture[]
  /** If it's missing, only the user changes the picture. */
  rotationTime?: number
  /** How a picture fits its box: `object-fit` in CSS. */
  fit: string
  /** Describes the pictures for screen readers. */
  name?: string
  onClick: (picture: GroupPicture) => void
}

export const GroupCarousel = ({ pictures, rotationTime, fit, name, onClick, ...carouselProps }: GroupCarouselProps) => {
  const [currentIndex, setCurrentIndex] = useState(0)
  return (
    <PageCarousel
      pageCount={pictures.length}
      autoPlayInterval={rotationTime && rotationTime * 1000}
      onPage={setCurrentIndex}
      {...carouselProps}
    >
      {(index) => {
        const picture = pictures[index]
        return (
          picture && (
            <button
              className="size-full active:opacity-80"
              aria-label={pictureLabel(picture, name)}
              // If several pictures have the same link, a screen reader says only one of them.
              inert={index !== currentIndex && picture.action === pictures[currentIndex]?.action}
              onClick={() => onClick(picture)}
            >
              <RetryNetworkImage className={`size-full ${fit}`} imageUrl={picture.banner_img} />
            </button>
          )
        )
      }}
    </PageCarousel>
  )
}
