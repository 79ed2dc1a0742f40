// Draws solid pixels where the texture is more opaque than _Cutoff, and none elsewhere.
queue cutout
cull none
value _Cutoff 0.5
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
    vec4 texel = texture(_MainTex, texturePosition);
    if (texel.a * tint.a < _Cutoff.x)
    {
        discard;
    }
    result = vec4(texel.rgb / texel.a * tint.rgb, 1);
}
