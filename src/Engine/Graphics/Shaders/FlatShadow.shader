// Projects an object onto a plane as its shadow, along _ShadowProjDir or, if that is zero, along the main light.
// The usual plane lies above all layers of the ground, whose heights are 0.03 to 0.07.
flat
queue 2400
blend
perCopy _ShadowPlane 0 1 0 0.075
perCopy _ShadowProjDir 0 0 0 0

vertex
void main()
{
    vec3 worldPosition = ToWorld(position);
    vec3 direction = dot(_ShadowProjDir.xyz, _ShadowProjDir.xyz) > 0.0 ? _ShadowProjDir.xyz : _LightDirection.xyz;
    direction = abs(dot(direction, _ShadowPlane.xyz)) < 0.05 ? -_ShadowPlane.xyz : direction; // light along the plane would make an endless shadow
    float above = dot(worldPosition, _ShadowPlane.xyz) - _ShadowPlane.w;
    worldPosition -= direction * (above / dot(direction, _ShadowPlane.xyz));
    gl_Position = ToScreen(worldPosition);
}

fragment
void main()
{
    result = vec4(vec3(0.10, 0.16, 0.30) * _LightColor.a, _LightColor.a);
}
