// Draws the picture _SceneTex with an outline around the objects that are marked in _MainTex.
depth none
texture _MainTex
texture _SceneTex
value _Color 1 0.79 0.24 1
value _Width 3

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
    vec2 width = _Width.x / vec2(textureSize(_MainTex, 0));
    float inside = texture(_MainTex, texturePosition).a;
    float near = 0.0;
    for (int i = 0; i < 8; i++)
    {
        float turn = float(i) * 0.785398;
        near = max(near, texture(_MainTex, texturePosition + width * vec2(cos(turn), sin(turn))).a);
    }
    result = vec4(mix(texture(_SceneTex, texturePosition).rgb, _Color.rgb, near * (1.0 - inside) * _Color.a), 1);
}
