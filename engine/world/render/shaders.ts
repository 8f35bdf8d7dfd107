import { SKINNING_GLSL } from './bones';
import { LIGHTING_GLSL, SRGB_GLSL } from './lighting';

/*
 * The shaders of models: hemisphere ambient, one sun with a soft shadow and a specular highlight, rim light, emission and
 * fog. They are this small because a weak phone pays for every pixel.
 *
 * SKINNED, TEXTURED, LIT and XRAY select variants. Each combination is a program to compile, so cheap options are
 * uniforms or attributes instead. `Instances` describes the per-instance attributes.
 */

const TRANSFORM_GLSL = `
  precision highp float;
  in vec3 position;
  in mat4 model;
  #ifdef SKINNED
    ${SKINNING_GLSL}
    mat4x3 worldMatrix() { return skin(model[0].x); }
  #else
    mat4x3 worldMatrix() { return mat4x3(model); }
  #endif

  vec3 worldNormal(mat4x3 world, vec3 normal) {
    vec3 squaredScale = vec3(dot(world[0], world[0]), dot(world[1], world[1]), dot(world[2], world[2]));
    return mat3(world) * (normal / squaredScale);
  }
`;

export const surfaceShader = {
  vertexShader: `${TRANSFORM_GLSL} ${LIGHTING_GLSL}
    uniform float fogAmount;
    in vec3 normal;
    in vec4 color;
    in vec2 uv;
    in vec4 emission;
    in vec4 rim;
    in vec4 uvTransform;
    out vec4 vColor;
    out vec2 vUv;
    out vec3 vNormal;
    out vec3 vToEye;
    out vec3 vShadowCoord;
    flat out vec4 vEmission;
    flat out vec4 vRimAndGloss;
    out float vFog;

    void main() {
      mat4x3 world = worldMatrix();
      vec3 worldPosition = world * vec4(position, 1.);
      gl_Position = VIEW_PROJECTION * vec4(worldPosition, 1.);
      float glossAndFlag = floor(model[3].w * .5);
      vColor = vec4(model[0].w, model[1].w, model[2].w, model[3].w - 2. * glossAndFlag);
      #ifndef XRAY
        vColor *= color;
      #endif
      vEmission = emission;
      #ifdef TEXTURED
        vUv = uv * uvTransform.xy + uvTransform.zw;
      #endif
      #ifdef LIT
        vNormal = normalize(worldNormal(world, normal));
        vToEye = EYE - worldPosition;
        bool receivesShadow = glossAndFlag < 128.;
        vShadowCoord = receivesShadow ? (SHADOW_MATRIX * vec4(worldPosition + vNormal * NORMAL_BIAS, 1.)).xyz : vec3(-1.);
        vRimAndGloss = vec4(rim.rgb, mod(glossAndFlag, 128.) * .01);
      #endif
      vFog = (gl_Position.w - FOG_START) * FOG_SLOPE * fogAmount;
    }`,

  fragmentShader: `precision highp float; ${LIGHTING_GLSL} ${SRGB_GLSL}
    uniform float minAlpha;
    uniform sampler2D map;
    uniform highp sampler2DShadow shadowMap;
    in vec4 vColor;
    in vec2 vUv;
    in vec3 vNormal;
    in vec3 vToEye;
    in vec3 vShadowCoord;
    flat in vec4 vEmission;
    flat in vec4 vRimAndGloss;
    in float vFog;
    out vec4 outColor;

    const vec3 WARM_FILL = vec3(.38, .26, -.03);
    const float KNEE = .85;

    float shadowTap(float x, float y) {
      return textureLod(shadowMap, vec3(vShadowCoord.xy + vec2(x, y) * SHADOW_RADIUS, vShadowCoord.z), 0.);
    }

    float sunAmount(float lambert) {
      vec3 fromCenter = abs(vShadowCoord - .5);
      if (lambert <= 0.) return 0.;
      if (SHADOW_RADIUS == 0. || max(max(fromCenter.x, fromCenter.y), fromCenter.z) > .5) return lambert;
      float lit = .25 * (shadowTap(.6, .2) + shadowTap(-.2, .6) + shadowTap(-.6, -.2) + shadowTap(.2, -.6));
      return lambert * mix(1., lit, SHADOW_STRENGTH);
    }

    // Cool ambient light turns skin grey. So warm colours get a warm fill where the sun doesn't reach; floors get none,
    // and keep their shadows.
    vec3 ambient(vec3 albedo, vec3 normal, float sun) {
      vec3 hemisphere = mix(GROUND, SKY, normal.y * .5 + .5);
      float warm = clamp(2.5 * (albedo.r - albedo.b) / (albedo.r + .05), 0., 1.);
      float fill = WARMTH * warm * (1. - sun) * min(1. - normal.y, 1.);
      return hemisphere + WARM_FILL * (hemisphere.b * fill);
    }

    float specular(vec3 normal, vec3 toEye, float gloss) {
      float sharpness = exp2(2. + 7. * gloss);
      float alignment = max(dot(normal, normalize(toEye + TO_SUN)), 0.);
      return gloss * (.01 + .005 * sharpness) * exp2(1.45 * sharpness * (alignment - 1.));
    }

    // Compresses what is brighter than the knee instead of clipping it. Half of it is done per channel, which shows the
    // form of a bright surface, and half by the brightest channel, which keeps its hue.
    vec3 rollOff(vec3 color) {
      vec4 level = vec4(color, max(max(color.r, color.g), max(color.b, KNEE)));
      vec4 excess = max(level - KNEE, 0.);
      vec4 compressed = level - excess * excess / (excess + 1. - KNEE);
      return .5 * (compressed.rgb + color * (compressed.a / level.a));
    }

    void main() {
      vec4 color = vColor;
      #ifdef TEXTURED
        color *= texture(map, vUv);
      #endif
      #ifdef LIT
        vec3 normal = normalize(gl_FrontFacing ? vNormal : -vNormal);
        vec3 toEye = normalize(vToEye);
        float edge = 1. - abs(dot(normal, toEye));
        #ifdef XRAY
          color.a *= mix(.3, 1., smoothstep(.1, .55, edge));
        #else
          float sun = sunAmount(dot(normal, TO_SUN));
          color.rgb = rollOff(color.rgb * (ambient(color.rgb, normal, sun) + SUN * sun));
          color.rgb += SUN * (sun * specular(normal, toEye, vRimAndGloss.a)) + vRimAndGloss.rgb * (edge * edge * edge);
        #endif
      #endif
      color.rgb = color.rgb * (1. - vEmission.a) + vEmission.rgb;
      outColor = vec4(mix(toSrgb(color.rgb), FOG, clamp(vFog, 0., 1.)), max(color.a, minAlpha));
    }`,
};

/** Draws the hull of an outline, whose width on screen is the same at any distance. */
export const outlineShader = {
  vertexShader: `${TRANSFORM_GLSL} ${LIGHTING_GLSL} ${SRGB_GLSL}
    in vec3 hullDirection;
    in vec4 emission;
    out vec3 vColor;

    void main() {
      mat4x3 world = worldMatrix();
      vec3 worldPosition = world * vec4(position, 1.);
      vec3 away = normalize(worldPosition - EYE);
      vec3 normal = worldNormal(world, hullDirection);
      normal /= length(normal) + 1e-9;
      vec3 sideways = normal - away * dot(normal, away);
      sideways /= max(length(sideways), .5);
      float depth = (VIEW_PROJECTION * vec4(worldPosition, 1.)).w;
      float setBack = emission.x;
      float width = model[3].w * PIXEL_SIZE * (depth + setBack);
      vec3 offset = sideways * width + away * (setBack + width);
      gl_Position = VIEW_PROJECTION * vec4(worldPosition + offset, 1.);
      vec3 color = toSrgb(vec3(model[0].w, model[1].w, model[2].w));
      vColor = mix(color, FOG, clamp((depth - FOG_START) * FOG_SLOPE, 0., 1.));
    }`,

  fragmentShader: `precision mediump float;
    in vec3 vColor;
    out vec4 outColor;
    void main() {
      outColor = vec4(vColor, 1.);
    }`,
};

/** Draws depth into the shadow map. */
export const shadowShader = {
  vertexShader: `${TRANSFORM_GLSL}
    uniform mat4 projectionMatrix;
    uniform mat4 viewMatrix;
    void main() {
      gl_Position = projectionMatrix * (viewMatrix * vec4(worldMatrix() * vec4(position, 1.), 1.));
    }`,
  fragmentShader: 'void main() {}',
};
