// Keeps the parts of a picture that are brighter than _Threshold.
depth none
texture _MainTex
value _Threshold 0.9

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
    vec3 color = texture(_MainTex, texturePosition).rgb;
    float light = dot(color, vec3(0.3, 0.59, 0.11));
    result = vec4(color * max(light - _Threshold.x, 0.0) / max(1.0 - _Threshold.x, 0.01), 1);
}
