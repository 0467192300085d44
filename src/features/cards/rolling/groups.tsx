import { useState } from 'react'
import { jsonToObject, jsonToString, listOrMembersOf, orEmpty, type Reader, type RecordOf, record } from '~/api/road/read'
import { PageCarousel, type PageCarouselProps } from '~/ui/carousel/PageCarousel'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { whereTo } from '~/ui/text/whereTo'

/** Pictures that take turns, each with a link of its own. */
export const groupPictures = orEmpty(listOrMembersOf(record({ action: jsonToString, banner_img: jsonToString })))
export type GroupPicture = RecordOf<typeof groupPictures>[number]

/** The groups of a card's element are spread over it: `banner_first_name` is the `name` of the one called "first". */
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
  /** In seconds. 0 leaves the turning to the user. */
  rotationTime: number
  /** How the pictures fit. */
  fit: string
  /** What the pictures are of. */
  name?: string
  onClick: (picture: GroupPicture) => void
}

export const GroupCarousel = ({ pictures, rotationTime, fit, name, onClick, ...look }: GroupCarouselProps) => {
  const [shown, setShown] = useState(0)
  return (
    <PageCarousel pageCount={pictures.length} autoPlayInterval={rotationTime * 1000 || undefined} onPage={setShown} {...look}>
      {(place) => {
        const picture = pictures[place]
        return (
          picture && (
            <button
              className="size-full active:opacity-80"
              aria-label={whereTo(picture.action, name)}
              // Pictures that lead to the same place are heard once.
              inert={place !== shown && picture.action === pictures[shown]?.action}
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
