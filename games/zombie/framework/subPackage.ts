/* The entry of the sub-package "3D", for hosts that load that folder as one. The page doesn't load it. */
console.log('subResLoad');

export {};
