// Flat areas of colour on the open sea. They look as with the shader Lit, but darken together with the sea around them (shader OpenSea).
// _StormColor is equal to that of content/islands/Sea.prefab. _WMBGLerp: darkness of the whole sea, from 0 to 1.
flat
value _StormColor 0.23 0.15 0.36
value _WMBGLerp 0

vertex
flat out vec3 tint;

void main()
{
    const float strength = 0.66; // the sea's average; its strength varies from place to place
    tint = mix(Lit(color.rgb, NormalToWorld(normal)), _StormColor.rgb, _WMBGLerp.x * strength);
    gl_Position = ToScreen(ToWorld(position));
}

fragment
flat in vec3 tint;

void main()
{
    result = vec4(tint, 1);
}
