// Copies a picture to the whole target.
depth none
texture _MainTex

vertex
out vec2 at;

void main()
{
    at = uv;
    gl_Position = vec4(position.xy, 1, 1);
}

fragment
in vec2 at;

void main()
{
    result = texture(_MainTex, at);
}
