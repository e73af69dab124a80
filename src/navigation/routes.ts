import type { ParamListBase } from '@react-navigation/native'
import type { NativeStackNavigationProp } from '@react-navigation/native-stack'

/** Any screen, whatever parameters it takes. It must return `void`: a screen that navigates would make the types circular. */
type ScreenComponent = (props: never) => void

export type Route =
  | {
      /** A function, so that the screen's code runs only when it is first opened (see `babel.config.js`). */
      screen: () => ScreenComponent
      /** The screen draws a header of its own, in place of the shared one. */
      ownHeader?: true
      initialParams?: object
    }
  | {
      /** Screens in a stack of their own, which starts at the first. */
      stack: RouteTable
    }

/** What a feature's `routes.ts` lists. Screens pass these names to each other (`returnScreen`), so they never change. */
export type RouteTable = Record<string, Route>

/** The parameters of every route, by its name. The navigators fill it in from the screens' own props. */
// biome-ignore lint/suspicious/noEmptyInterface: only an interface can be added to from elsewhere
export interface RouteParams {}

export type RouteName = keyof RouteParams

/** Any part of a route's parameters: a screen that is returned to gets only some. */
export type ParamsOf<Name extends RouteName> = RouteParams[Name]

/** A route with parameters that its screen takes. */
export type Destination = { [Name in RouteName]: { name: Name; params?: ParamsOf<Name> } }[RouteName]

type StackNavigation = NativeStackNavigationProp<ParamListBase>

/** A screen's hold on its stack. Going to a route is `navigateTo`'s job. */
export interface ScreenNavigation extends Omit<StackNavigation, 'navigate' | 'push' | 'replace'> {
  push<Name extends RouteName>(name: Name, params?: ParamsOf<Name>): void
  replace<Name extends RouteName>(name: Name, params?: ParamsOf<Name>): void
}

type NoParams = Record<string, never>

/** The properties of a screen whose opener passes `Params`; each of them may be missing. */
export type ScreenProps<Params extends object = NoParams> = {
  navigation: ScreenNavigation
  route: { key: string; name: string; params?: Partial<Params> }
}

type ParamsOfScreen<Screen> = Screen extends (props: infer Props) => void
  ? Props extends { route: { params?: infer Params } }
    ? Params
    : NoParams
  : never

/** A stack is opened at one of its screens. */
type ParamsOfRoute<Entry> = Entry extends { screen: () => infer Screen }
  ? ParamsOfScreen<Screen>
  : Entry extends { stack: infer Stack }
    ? { [Name in keyof Stack]: { screen: Name; params?: ParamsOfRoute<Stack[Name]> } }[keyof Stack]
    : never

type InnerNames<Entry> = Entry extends { stack: infer Stack } ? keyof Stack : never
type InnerRoute<Entry, Name> = Entry extends { stack: infer Stack } ? Stack[Name & keyof Stack] : never

/** The parameters of a table's routes, those inside its stacks included. */
export type ParamsByRoute<Table> = {
  [Name in keyof Table | InnerNames<Table[keyof Table]>]: ParamsOfRoute<
    Name extends InnerNames<Table[keyof Table]> ? InnerRoute<Table[keyof Table], Name> : Table[Name & keyof Table]
  >
}
