// Rings, fields and bubbles around things, in their mesh's colours, which let through what lies behind. Which of them comes first can't be told,
// so those of a kind are drawn in one go, after clouds and before whatever is sorted by its distance.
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
    gl_Position = _ViewProjection * vec4(ToWorld(position), 1);
}

fragment
in vec4 tint;

void main()
{
    result = vec4(tint.rgb * tint.a, tint.a);
}
