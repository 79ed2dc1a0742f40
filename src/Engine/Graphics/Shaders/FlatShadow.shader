// Projects an object onto a plane as its shadow, along _ShadowProjDir or, if that is zero, along the main light. The stencil keeps
// overlapping shadows from getting darker. The usual plane lies above all layers of the ground, whose heights are 0.03 to 0.07.
flat
queue 2400
blend
each _ShadowPlane 0 1 0 0.075
each _ShadowProjDir 0 0 0 0

vertex
void main()
{
    vec3 place = ToWorld(position);
    vec3 along = dot(_ShadowProjDir.xyz, _ShadowProjDir.xyz) > 0.0 ? _ShadowProjDir.xyz : _LightDirection.xyz;
    along = abs(dot(along, _ShadowPlane.xyz)) < 0.05 ? -_ShadowPlane.xyz : along; // light along the plane would make an endless shadow
    float above = dot(place, _ShadowPlane.xyz) - _ShadowPlane.w;
    place -= along * (above / dot(along, _ShadowPlane.xyz));
    gl_Position = ToScreen(place);
}

fragment
void main()
{
    result = vec4(vec3(0.10, 0.16, 0.30) * _LightColor.a, _LightColor.a);
}
