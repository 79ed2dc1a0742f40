// Draws a camera's background where nothing else has been drawn.
queue 2490
depth read
value _Top 0 0 0 1
value _Bottom 0 0 0 1

vertex
out vec2 screenPosition;

void main()
{
    screenPosition = uv;
    gl_Position = vec4(position.xy, 1, 1);
}

fragment
in vec2 screenPosition;

void main()
{
    result = mix(_Bottom, _Top, screenPosition.y);
}
