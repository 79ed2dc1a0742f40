// Solid objects in the flat colours of their mesh. _TeamColor shows where these colours are transparent.
flat
perCopy _Color 1 1 1 1
perCopy _TeamColor 0.25 0.5 0.79 1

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
    result = vec4(litColor, 1);
}
