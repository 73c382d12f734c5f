#include "frame.glsl"

layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal;
layout(location = 2) in vec4 colour;       // square root of linear light
layout(location = 3) in vec4 joints;
layout(location = 4) in vec4 weights;
#ifdef STILL
const vec4 tint = vec4(1.0);
const vec4 effect = vec4(0.0);
#else
layout(location = 5) in vec4 poseX;        // rows of the instance's matrix
layout(location = 6) in vec4 poseY;
layout(location = 7) in vec4 poseZ;
layout(location = 8) in vec4 tint;         // w: opacity
layout(location = 9) in vec4 effect;       // x glow, y first bone, z flash to white, w gloss
#endif

#ifdef SKINNED
uniform samplerBuffer bones;

void bend(inout vec3 place, inout vec3 direction) {
    vec4 x = vec4(0), y = vec4(0), z = vec4(0);
    for (int i = 0; i < 4; i++) {
        if (weights[i] <= 0.0) continue;
        int bone = int(effect.y + joints[i]) * 3;
        x += texelFetch(bones, bone) * weights[i];
        y += texelFetch(bones, bone + 1) * weights[i];
        z += texelFetch(bones, bone + 2) * weights[i];
    }
    vec4 p = vec4(place, 1.0);
    place = vec3(dot(x, p), dot(y, p), dot(z, p));
    direction = vec3(dot(x.xyz, direction), dot(y.xyz, direction), dot(z.xyz, direction));
}
#endif

#ifdef FOLIAGE
// Leaves far from the trunk move most; a patch of wind travels over the town.
vec3 sway(vec3 local, vec3 world) {
    float reach = clamp(local.y * 0.06 + length(local.xz) * 0.25, 0.0, 1.0) * colour.a * toSun.w;
    float gust = sin(camera.w * 1.3 + world.x * 0.11 + world.z * 0.07);
    float flutter = sin(camera.w * 4.1 + world.x * 1.7 + world.y * 1.3);
    return vec3(gust * 0.14 + flutter * 0.035, flutter * 0.05 - gust * 0.03, gust * 0.07) * reach;
}
#endif

void placeVertex(out vec3 world, out vec3 facing) {
    vec3 local = position, direction = normal.xyz;
#ifdef SKINNED
    bend(local, direction);
#endif
#ifdef STILL
    world = local;
    facing = direction;
#else
    vec4 p = vec4(local, 1.0);
    world = vec3(dot(poseX, p), dot(poseY, p), dot(poseZ, p));
    facing = normalize(vec3(dot(poseX.xyz, direction), dot(poseY.xyz, direction), dot(poseZ.xyz, direction)));
#endif
#ifdef FOLIAGE
    world += sway(local, world);
#endif
}

#ifdef SHADOW
void main() {
    vec3 world, facing;
    placeVertex(world, facing);
    gl_Position = viewProjection * vec4(world, 1.0);
}
#else
out vec3 inShade;      // light that arrives without the sun, with the fog's part
out vec3 fromSun;      // what the sun adds
out vec3 shadowPlace;
#ifdef DISSOLVES
out vec4 standing;     // place; w: how far it stands out from its wall, or gives way where it hides the subject
#endif
#ifdef LIT_BY_PIXEL
out vec3 worldPlace;
out vec3 worldNormal;
out vec4 surface;      // colour; w: opacity
out vec2 fogAndGloss;
#endif

#ifdef GROUND
// Where a small step on the ground leads in the picture, in pixels for each metre.
vec2 seenStep(vec3 world, vec2 way) {
    vec4 there = viewProjection * vec4(world.x + way.x * 0.1, world.y, world.z + way.y * 0.1, 1.0);
    return (there.xy / there.w - gl_Position.xy / gl_Position.w) * vec2(1.78, 1.0) * (cameraUp.w * 10.0);
}

// Painted lines are at least a pixel wide, and as much paler as they are wider than they should be. Their normals lean outwards.
void keepWhole(inout vec3 world, inout vec3 facing, inout vec3 albedo) {
    const float halfWidth = 0.08, asphalt = 0.16;
    vec2 outwards = facing.xz / facing.y * 2.0;
    facing = vec3(0.0, 1.0, 0.0);
    vec2 across = seenStep(world, outwards), along = seenStep(world, vec2(-outwards.y, outwards.x));
    // How many pixels thick a line of one metre would be seen.
    float metre = abs(across.x * along.y - across.y * along.x) / max(length(along), 1e-6);
    float wanted = min(0.6 / max(metre, 0.01), 1.0);
    if (wanted < halfWidth || gl_Position.w < 2.0) return;
    world.xz += outwards * (wanted - halfWidth);
    gl_Position = viewProjection * vec4(world, 1.0);
    albedo *= mix(asphalt, 1.0, halfWidth / wanted);
}
#endif

void main() {
    vec3 world, facing;
    placeVertex(world, facing);
    gl_Position = viewProjection * vec4(world, 1.0);

#ifdef DISSOLVES
#ifdef STILL
    standing = vec4(world, normal.w);
#else
    standing = vec4(world, 1.0 - tint.w);
#endif
#endif

    vec3 albedo = colour.rgb * colour.rgb * tint.rgb;
#ifdef GROUND
    if (abs(colour.a - 0.92) < 0.02) keepWhole(world, facing, albedo);
#endif
    albedo = mix(albedo, vec3(1.6), effect.z);
    vec3 toCamera = camera.xyz - world;
    float distance = length(toCamera);

    float sun = dot(facing, toSun.xyz);
#ifdef FOLIAGE
    sun = abs(sun) * 0.6 + 0.35;               // leaves let light through
#endif
    sun = max(sun, 0.0);
    vec3 sky = mix(groundLight.rgb, skyLight.rgb, facing.y * 0.5 + 0.5);
    // Sunlit ground and walls throw warm light back at whatever turns away from the sun.
    sky += groundLight.rgb * (0.35 * max(-dot(facing.xz, toSun.xz), 0.0));

    float away = distance * haze.w;
    float fog = away * away / (away * away + 0.5);
    vec3 air = hazeColour(-toCamera / max(distance, 0.001));
#ifdef UNLIT
    inShade = mix(albedo, air, fog);
    fromSun = vec3(0);
#else
    inShade = mix(albedo * (sky + effect.x * 2.2), air, fog);
    fromSun = albedo * sunLight.rgb * (sun * (1.0 - fog));
#endif
#ifdef HOT
    // A barrel of two and a half metres shines with all its heat at the muzzle, where one no longer sees its paint.
    float heat = effect.x * min(dot(position, position) * 0.16, 1.0) * (1.0 - fog);
    vec3 painted = mix(vec3(1.0), vec3(0.5, 0.2, 0.05), min(heat * 2.0, 1.0));
    inShade = inShade * painted + vec3(1.0, 0.25, 0.01) * heat;
    fromSun *= painted;
#endif
    shadowPlace = (shadowMatrix * vec4(world + facing * 0.06, 1.0)).xyz;
#ifdef LIT_BY_PIXEL
    worldPlace = world;
    worldNormal = facing;
    surface = vec4(albedo, colour.a * tint.a);
    fogAndGloss = vec2(fog, effect.w);
#endif
}
#endif
