import { createRequire } from 'node:module';

interface Report {
  issues: { messages: { severity: number; code: string; message: string; pointer?: string }[] };
}

const validator: { validateBytes(bytes: Uint8Array, options: object): Promise<Report> } = createRequire(
  import.meta.url,
)('gltf-validator');

const ERROR = 0;

/** The errors that the Khronos validator finds in a binary glTF file; warnings and hints are left out. */
export async function gltfErrors(file: Uint8Array): Promise<string[]> {
  const { issues } = await validator.validateBytes(new Uint8Array(file), { maxIssues: 0 });
  const errors = issues.messages.filter(({ severity }) => severity === ERROR);
  return errors.slice(0, 10).map(({ code, pointer, message }) => `${code} at ${pointer}: ${message}`);
}
