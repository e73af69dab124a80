/** A query in the order given; absent values are left out, empty texts and zeros are sent. */
export const toQuery = (params: object) =>
  new URLSearchParams(
    Object.entries(params).flatMap(([key, value]) =>
      value === undefined || value === null ? [] : [[key, `${value}`]],
    ),
  ).toString()
