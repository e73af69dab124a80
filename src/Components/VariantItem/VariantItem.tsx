import type { FieldDefinition, Variant } from '@/constants'

export interface VariantItemProps {
  variant: Variant
  /** The fields to show, in order. */
  fields: FieldDefinition[]
  selected?: boolean
  onPress?: () => void
}

export function VariantItem(_props: VariantItemProps) {
  return null
}
