// Like the shader Lit, for heroes and other figures that can fade. _AddAlpha is their opacity.
flat
queue cutout
blend
depth test
perCopy _Color 1 1 1 1
perCopy _TeamColor 0.25 0.5 0.79 1
value _AddAlpha 1

vertex
flat out vec3 litColor;

void main()
{
    vec3 surface = mix(_TeamColor.rgb, color.rgb, color.a) * _Color.rgb;
    litColor = Lit(surface, NormalToWorld(normal));
    gl_Position = ToScreen(ToWorld(position));
}

fragment
flat in vec3 litColor;

void main()
{
    result = vec4(litColor * _AddAlpha.x, _AddAlpha.x);
}
