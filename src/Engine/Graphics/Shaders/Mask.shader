// Marks the pixels of the objects around which the shader Outline draws a line.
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
