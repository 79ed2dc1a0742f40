// Transparent rings, fields and bubbles around objects, in the colours of their mesh. All marks of a kind are drawn in one call, so they
// aren't sorted by distance. They come after the clouds, and before all objects with "queue transparent".
unsorted
queue 2990
blend
cull none
perCopy _Color 1 1 1 1

vertex
out vec4 tint;

void main()
{
    tint = color * _Color;
    gl_Position = ToScreen(ToWorld(position));
}

fragment
in vec4 tint;

void main()
{
    result = vec4(tint.rgb * tint.a, tint.a);
}
