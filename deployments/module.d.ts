/** The settings of the deployment that is being built, as far as pages need them. */
declare module '#settings' {
  const settings: Omit<import('./settings').Settings, 'registrations'>;
  export default settings;
}
