// Marks the pixels of objects, which will get an outline.
flat
queue solid

vertex
void main()
{
    gl_Position = ToScreen(ToWorld(position));
}

fragment
void main()
{
    result = vec4(1);
}
