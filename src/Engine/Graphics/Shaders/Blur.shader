// Blurs a picture along _Direction. A full blur needs a horizontal and a vertical pass.
depth none
texture _MainTex
value _Direction 1 0
value _BlurAmount 1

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
    vec2 offset = _Direction.xy * _BlurAmount.x / vec2(textureSize(_MainTex, 0));
    result = texture(_MainTex, texturePosition) * 0.227;
    result += (texture(_MainTex, texturePosition + offset * 1.385) + texture(_MainTex, texturePosition - offset * 1.385)) * 0.316;
    result += (texture(_MainTex, texturePosition + offset * 3.231) + texture(_MainTex, texturePosition - offset * 3.231)) * 0.0705;
}
