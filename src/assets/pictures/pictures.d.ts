declare module '*.svg' {
  const picture: number;
  export default picture;
}
