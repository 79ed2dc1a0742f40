layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 uv;
layout(location = 4) in vec4 row0; // the transform of this copy of the mesh: three rows of a matrix
layout(location = 5) in vec4 row1;
layout(location = 6) in vec4 row2;
layout(location = 7) in vec4 perCopy0; // the values that the shader declares with "perCopy"
layout(location = 8) in vec4 perCopy1;

vec3 ToWorld(vec3 meshPosition)
{
    vec4 p = vec4(meshPosition, 1);
    return vec3(dot(row0, p), dot(row1, p), dot(row2, p));
}

// Converts a position in the world to one on the screen. Subtracts the camera's position first: otherwise, surfaces far from
// the middle of the world would flicker, because large numbers are rounded more.
vec4 ToScreen(vec3 worldPosition)
{
    return _ViewProjection * vec4(worldPosition - _CameraPosition.xyz, 1);
}

// Converts a normal of the mesh to one in the world. It stays perpendicular to the surface, even if the copy is stretched or mirrored.
vec3 NormalToWorld(vec3 n)
{
    vec3 cross12 = cross(row1.xyz, row2.xyz);
    vec3 cross20 = cross(row2.xyz, row0.xyz);
    vec3 cross01 = cross(row0.xyz, row1.xyz);
    vec3 worldNormal = vec3(dot(cross12, n), dot(cross20, n), dot(cross01, n));
    return normalize(worldNormal) * sign(dot(row0.xyz, cross12));
}

// Returns the colour of a surface in the light of the sun, the blue sky and the violet ground.
vec3 Lit(vec3 surfaceColor, vec3 worldNormal)
{
    float sun = max(-dot(worldNormal, _LightDirection.xyz), 0.0);
    vec3 ambient = mix(vec3(0.345, 0.33, 0.465), vec3(0.465, 0.525, 0.645), worldNormal.y * 0.5 + 0.5);
    return pow(pow(surfaceColor, vec3(2.2)) * (ambient + _LightColor.rgb * sun), vec3(1.0 / 2.2));
}
