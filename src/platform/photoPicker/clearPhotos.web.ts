/** In the browser a photo is a text, and goes with the form that holds it. */
export const clearPhotos = () => {}
