layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 uv;
layout(location = 4) in vec4 row0; // the copy's transform: three rows of a matrix
layout(location = 5) in vec4 row1;
layout(location = 6) in vec4 row2;
layout(location = 7) in vec4 each0; // the copy's own values
layout(location = 8) in vec4 each1;

vec3 ToWorld(vec3 point)
{
    vec4 p = vec4(point, 1);
    return vec3(dot(row0, p), dot(row1, p), dot(row2, p));
}

// Converts a position in the world to one on the screen. Subtracts the camera's position first: far from the middle of the
// world, larger numbers are too coarse to tell which of two surfaces is above the other.
vec4 ToScreen(vec3 place)
{
    return _ViewProjection * vec4(place - _CameraPosition.xyz, 1);
}

vec3 NormalToWorld(vec3 n)
{
    vec3 across = cross(row1.xyz, row2.xyz);
    vec3 turned = vec3(dot(across, n), dot(cross(row2.xyz, row0.xyz), n), dot(cross(row0.xyz, row1.xyz), n));
    return normalize(turned) * sign(dot(row0.xyz, across));
}

// Returns the colour of a surface in the light of the sun, the blue sky and the violet ground.
vec3 Lit(vec3 surface, vec3 facing)
{
    float sun = max(-dot(facing, _LightDirection.xyz), 0.0);
    vec3 around = mix(vec3(0.345, 0.33, 0.465), vec3(0.465, 0.525, 0.645), facing.y * 0.5 + 0.5);
    return pow(pow(surface, vec3(2.2)) * (around + _LightColor.rgb * sun), vec3(1.0 / 2.2));
}
