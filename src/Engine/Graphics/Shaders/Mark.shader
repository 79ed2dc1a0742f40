// Transparent rings, fields and bubbles around objects, in the colours of their mesh. They can't be ordered by distance. All of a kind
// are drawn at once, after clouds and before objects that are ordered by distance.
unsorted
queue 2990
blend
cull none
each _Color 1 1 1 1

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
