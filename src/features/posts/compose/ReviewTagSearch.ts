import { type PostTag, postGetKeywordByWord, tagTypes } from '~/api/posts/posts'
import { makeState } from '~/device/makeState'
import { LatestRequest } from '~/stores/LatestRequest'
import { type ReviewTagKind, reviewTagKinds, wordOfTag } from './reviewTags'

export class ReviewTagSearch {
  /** With its sign: `&` for a keyword, `#` for a topic. */
  text: string
  suggestions: PostTag[]
  private readonly request = new LatestRequest()

  constructor(
    private readonly kind: ReviewTagKind,
    /** The suggestions while nothing is typed. */
    private readonly usualTags: PostTag[],
    word = '',
  ) {
    this.text = reviewTagKinds[kind].sign + word
    this.suggestions = usualTags
    makeState(this)
  }

  get word() {
    return wordOfTag(this.text)
  }

  /** The old suggestions stay after a failure, and while half-typed Chinese finds nothing. */
  async search(text: string, isComposing = false) {
    this.text = text
    const { word } = this
    if (!word) {
      this.request.cancel()
      this.suggestions = this.usualTags
      return
    }
    await this.request.send(
      () => postGetKeywordByWord({ word, type: tagTypes[this.kind] }),
      (found) => {
        if (found.length || !isComposing) this.suggestions = found
      },
    )
  }
}
