import { Photo } from '@/Components/Photo/Photo'
import type { ProductDetailRow } from '@/scanning/productDetails'
import { DOTS, PropertyParts } from './PropertyParts'

interface PropertyProps extends Pick<ProductDetailRow, 'type' | 'value' | 'label'> {
  /** its place in the list */
  index: number
  /** the number of properties that the owner holds; the first of several can open and close them */
  totalProperties?: number
  togglePropertiesOpen?: () => void
  isPropertiesOpen?: boolean
  showOpenIcon?: boolean
}

/** One property of an item in the named-palette lists. */
export function Property({
  type,
  value,
  label,
  index,
  totalProperties = 0,
  togglePropertiesOpen,
  isPropertiesOpen = false,
  showOpenIcon = true,
}: PropertyProps) {
  if (type === 'labels') return null
  const path = type === 'photo' && (value as { url?: string } | null)?.url
  return (
    <PropertyParts.StyledProperty isPhoto={type === 'photo'}>
      <PropertyParts.Key>{label}</PropertyParts.Key>
      {type === 'text' && <PropertyParts.Value>{String(value ?? '')}</PropertyParts.Value>}
      {!!path && <Photo path={path} />}
      <PropertyParts.DashContainer>{DOTS}</PropertyParts.DashContainer>
      {showOpenIcon && totalProperties > 1 && index === 0 && (
        <PropertyParts.Opener
          accessibilityLabel={label}
          accessibilityState={{ expanded: isPropertiesOpen }}
          onPress={togglePropertiesOpen}
        >
          <PropertyParts.OpenerImage style={{ transform: [{ rotate: isPropertiesOpen ? '0deg' : '180deg' }] }} />
        </PropertyParts.Opener>
      )}
    </PropertyParts.StyledProperty>
  )
}
