// Adds the colours of a picture to what has already been drawn.
blend
depth none
texture _MainTex
value _Intensity 1

vertex
out vec2 texturePosition;

void main()
{
    texturePosition = uv;
    gl_Position = vec4(position.xy, 1, 1);
}

fragment
in vec2 texturePosition;

void main()
{
    result = vec4(texture(_MainTex, texturePosition).rgb * _Intensity.x, 0);
}
