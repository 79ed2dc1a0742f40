// Small shapes that need no texture. _Shape: the shape (see ParticleShape), and how much it adds light instead of covering what lies behind.
queue transparent
blend
cull none
each _Color 1 1 1 1
each _Shape 0 0 0 0

vertex
flat out vec4 tint;
flat out vec2 kind;
out vec2 at;

void main()
{
    tint = _Color;
    kind = _Shape.xy;
    at = uv * 2.0 - 1.0;
    gl_Position = ToScreen(ToWorld(position));
}

fragment
flat in vec4 tint;
flat in vec2 kind;
in vec2 at;

void main()
{
    float out_ = length(at);
    float there = kind.x < 0.5 ? max(1.0 - out_, 0.0) * max(1.0 - out_, 0.0)
        : kind.x < 1.5 ? clamp((1.0 - out_) * 6.0, 0.0, 1.0)
        : kind.x < 2.5 ? clamp((1.0 - sqrt(abs(at.x)) - sqrt(abs(at.y))) * 5.0, 0.0, 1.0)
        : kind.x < 3.5 ? clamp((1.0 - out_) * 8.0, 0.0, 1.0) * clamp((out_ - 0.72) * 8.0, 0.0, 1.0)
        : kind.x < 4.5 ? 1.0
        : clamp((1.0 - abs(at.x)) * 2.0, 0.0, 1.0) * clamp((1.0 - abs(at.y)) * 3.0, 0.0, 1.0);
    float covers = there * tint.a;
    result = vec4(tint.rgb * covers, covers * (1.0 - kind.y));
}
