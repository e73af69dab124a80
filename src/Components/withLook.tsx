import type { ComponentProps, ComponentType, ElementType } from 'react'

/** A component with a look and, if need be, other properties of its own; what the caller passes goes over them. */
export function withLook<Base extends ElementType>(
  Base: Base,
  look: ComponentProps<Base>['style'],
  defaults?: Partial<ComponentProps<Base>>,
): ComponentType<ComponentProps<Base>> {
  const Drawn = Base as ElementType
  return function Part({ style, ...props }: ComponentProps<Base>) {
    return <Drawn {...defaults} {...props} style={[look, style]} />
  }
}
