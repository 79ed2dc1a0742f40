// Blurs a picture along _Direction. A full blur needs a horizontal and a vertical pass.
depth none
texture _MainTex
value _Direction 1 0
value _BlurAmount 1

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
    vec2 by = _Direction.xy * _BlurAmount.x / vec2(textureSize(_MainTex, 0));
    result = texture(_MainTex, at) * 0.227;
    result += (texture(_MainTex, at + by * 1.385) + texture(_MainTex, at - by * 1.385)) * 0.316;
    result += (texture(_MainTex, at + by * 3.231) + texture(_MainTex, at - by * 3.231)) * 0.0705;
}
