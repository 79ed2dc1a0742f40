// Copies a picture to the whole target.
depth none
texture _MainTex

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
    result = texture(_MainTex, texturePosition);
}
