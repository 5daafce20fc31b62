import { StarRating, type StarRatingProps } from '@/components/forms/StarRating'
import { Images } from '@/constants/images'

/** Rating stars as the database pages draw them: to read, unless `selectedStar` takes a choice. */
export const Stars = (props: StarRatingProps) => (
  <StarRating
    starSize={11}
    readOnly={!props.selectedStar}
    fullStar={Images.star}
    halfStar={Images.halfStar}
    emptyStar={Images.starEmpty}
    starContainerStyle={!props.selectedStar && { gap: 2 }}
    {...props}
  />
)
