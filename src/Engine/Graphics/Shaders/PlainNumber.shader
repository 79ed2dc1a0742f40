// A number in one colour, with one quad for all glyphs. _ScaleX and _ScaleY are the size of a glyph, whatever the object's own scale is.
// _NumMatrix has a code for each of up to 16 characters: 0 to 9, or 10 for "*".
queue transparent
blend
cull none
value _NumCount 1
value _ScaleX 1
value _ScaleY 1
value _Tint 1 1 1 1
matrix _NumMatrix
texture _NumberGlyphs

vertex
out vec2 at;

void main()
{
    at = vec2(uv.x * _NumCount.x, uv.y);
    vec3 middle = ToWorld(vec3(0));
    vec3 across = normalize(ToWorld(vec3(1, 0, 0)) - middle) * _ScaleX.x * _NumCount.x * 0.65;
    vec3 up = normalize(ToWorld(vec3(0, 1, 0)) - middle) * _ScaleY.x;
    gl_Position = ToScreen(middle + across * (uv.x - 0.5) + up * (uv.y - 0.5));
}

fragment
in vec2 at;

void main()
{
    int index = clamp(int(at.x), 0, 15);
    int code = int(_NumMatrix[index / 4][index % 4]);
    int glyph = code == 10 ? 16 : code; // the position in the texture
    vec2 cell = vec2(glyph % 4, 4 - glyph / 4);
    float opacity = texture(_NumberGlyphs, (cell + vec2(fract(at.x), at.y)) / vec2(4, 5)).r * _Tint.a;
    result = vec4(_Tint.rgb * opacity, opacity);
}
