/** The settings of the deployment that is being built. */
declare module '#settings' {
  const settings: import('./settings').Settings;
  export default settings;
}
