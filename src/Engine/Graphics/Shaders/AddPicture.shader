// Adds the light of a picture to the target.
blend
depth none
texture _MainTex
value _Intensity 1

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
    result = vec4(texture(_MainTex, at).rgb * _Intensity.x, 0);
}
