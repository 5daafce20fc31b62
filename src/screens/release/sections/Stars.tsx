import { StarRating, type StarRatingProps } from '@/components/forms/StarRating'
import { Images } from '@/constants/images'

/** Rating stars in the style of the database pages, read-only without `selectedStar`. */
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
