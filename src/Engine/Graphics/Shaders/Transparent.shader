// Transparent objects with a texture, without lighting.
queue transparent
blend
cull none
perCopy _Color 1 1 1 1
perCopy _MainTex_ST 1 1 0 0
texture _MainTex

vertex
out vec4 tint;
out vec2 texturePosition;

void main()
{
    tint = color * _Color;
    texturePosition = uv * _MainTex_ST.xy + _MainTex_ST.zw;
    gl_Position = ToScreen(ToWorld(position));
}

fragment
in vec4 tint;
in vec2 texturePosition;

void main()
{
    result = texture(_MainTex, texturePosition) * vec4(tint.rgb * tint.a, tint.a);
}
