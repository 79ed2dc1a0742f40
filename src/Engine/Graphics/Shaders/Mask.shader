// Marks the pixels of objects, which will get an outline.
flat
queue solid

vertex
void main()
{
    gl_Position = _ViewProjection * vec4(ToWorld(position), 1);
}

fragment
void main()
{
    result = vec4(1);
}
