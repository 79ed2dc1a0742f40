// Adds light to what lies behind, for glows, sparks and beams.
queue transparent
blend
cull none
// Values with "perCopy" can differ between objects that are drawn together.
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
    vec4 light = texture(_MainTex, texturePosition) * vec4(tint.rgb * tint.a, tint.a);
    result = vec4(light.rgb, 0);
}
