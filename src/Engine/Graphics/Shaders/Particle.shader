// Small shapes that need no texture. _Shape.x: the shape, see ParticleShape. _Shape.y: 0 covers what lies behind, 1 only adds light.
queue transparent
blend
cull none
perCopy _Color 1 1 1 1
perCopy _Shape 0 0 0 0

vertex
flat out vec4 tint;
flat out float shape;
flat out float glow;
out vec2 at;

void main()
{
    tint = _Color;
    shape = _Shape.x;
    glow = _Shape.y;
    at = uv * 2.0 - 1.0;
    gl_Position = ToScreen(ToWorld(position));
}

fragment
flat in vec4 tint;
flat in float shape;
flat in float glow;
in vec2 at;

void main()
{
    float centreDistance = length(at);
    float coverage = shape < 0.5 ? max(1.0 - centreDistance, 0.0) * max(1.0 - centreDistance, 0.0) // glow
        : shape < 1.5 ? clamp((1.0 - centreDistance) * 6.0, 0.0, 1.0) // disc
        : shape < 2.5 ? clamp((1.0 - sqrt(abs(at.x)) - sqrt(abs(at.y))) * 5.0, 0.0, 1.0) // star
        : shape < 3.5 ? clamp((1.0 - centreDistance) * 8.0, 0.0, 1.0) * clamp((centreDistance - 0.72) * 8.0, 0.0, 1.0) // ring
        : shape < 4.5 ? 1.0 // square
        : clamp((1.0 - abs(at.x)) * 2.0, 0.0, 1.0) * clamp((1.0 - abs(at.y)) * 3.0, 0.0, 1.0); // streak
    float opacity = coverage * tint.a;
    result = vec4(tint.rgb * opacity, opacity * (1.0 - glow));
}
