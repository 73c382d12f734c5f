// What every shader knows of the frame. The order is that of FrameData.cs.
layout(std140) uniform Frame {
    mat4 viewProjection;
    mat4 shadowMatrix;       // world to the near shadow box, 0 to 1
    vec4 camera;             // xyz place, w seconds
    vec4 cameraRight;        // w: half the height of the view at one metre
    vec4 cameraUp;           // w: half the picture's height in pixels
    vec4 toSun;              // w: strength of the wind
    vec4 sunLight;           // w: strength of the shadows
    vec4 skyLight;
    vec4 groundLight;
    vec4 haze;               // w: fog per metre
    vec4 hazeTowardsSun;     // w: size of a texel of the shadow map
    vec4 zenith;             // w: 1 when the far shadow box is drawn
    vec4 midSky;             // w: softness of the shadows, 0 to 2
    vec4 farShadowScale;     // from the near shadow box into the far one
    vec4 farShadowOffset;
    vec4 sunHeading;         // xy: level direction to the sun
    vec4 subject;            // xyz: what the camera shows; w: how far things give way before it
};

// The colour of the air at the horizon, which fog and sky share so that nothing ends in a line.
vec3 hazeColour(vec3 direction) {
    float towards = max(dot(direction, vec3(sunHeading.x, 0.08, sunHeading.y)), 0.0);
    return mix(haze.rgb, hazeTowardsSun.rgb, towards * towards * towards);
}

// A filmic curve with soft shoulders, ending in display values.
vec3 develop(vec3 light) {
    return sqrt(clamp(light * (2.51 * light + 0.09) / (light * (2.43 * light + 0.59) + 0.14), 0.0, 1.0));
}
