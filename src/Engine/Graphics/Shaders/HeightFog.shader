// Like the shader Lit, with a fog that is full up to the height _FogHigh and thins out over the next _FogSmooth units.
flat
perCopy _Color 1 1 1 1
perCopy _TeamColor 0.25 0.5 0.79 1
value _FogColor 0.8 0.9 1 1
value _FogHigh 0
value _FogSmooth 10

vertex
flat out vec3 litColor;
out float fog;

void main()
{
    vec3 surface = mix(_TeamColor.rgb, color.rgb, color.a) * _Color.rgb;
    vec3 worldPosition = ToWorld(position);
    litColor = Lit(surface, NormalToWorld(normal));
    fog = 1.0 - (worldPosition.y - _FogHigh.x) / max(_FogSmooth.x, 0.001);
    gl_Position = ToScreen(worldPosition);
}

fragment
flat in vec3 litColor;
in float fog;

void main()
{
    result = vec4(mix(litColor, _FogColor.rgb, clamp(fog, 0.0, 1.0) * _FogColor.a), 1);
}
