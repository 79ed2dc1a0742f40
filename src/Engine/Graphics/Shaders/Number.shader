// A number over a unit, drawn over all objects. One quad shows all glyphs.
// _Input: the kind, the position of the gleam, the index of the last glyph, and the opacity. Kinds: 1 for a large number, 2 for the word "Miss".
// _Matrix44: up to 16 glyphs, by their index in the texture.
queue transparent
blend
cull none
depth none
value _Input 0 0 0 1
value _TextColorA 1 1 1 1
value _TextColorB 1 1 1 1
value _OutlineColorA 0 0 0 1
value _OutlineColorB 0 0 0 1
matrix _Matrix44
texture _NumberGlyphs

vertex
out vec2 at; // x counts the glyphs

void main()
{
    float count = _Input.z + 1.0;
    float scale = _Input.x == 1.0 ? 1.3 : 1.0;
    at = vec2(uv.x * count, uv.y);
    gl_Position = ToScreen(ToWorld(position * vec3(count * scale, scale, 1)));
}

fragment
in vec2 at;

void main()
{
    int index = clamp(int(at.x), 0, 15);
    int glyph = int(_Matrix44[index / 4][index % 4]) + (_Input.x == 2.0 ? 12 : 0);
    vec2 cell = vec2(glyph % 4, 4 - glyph / 4);
    vec2 coverage = texture(_NumberGlyphs, (cell + vec2(fract(at.x), at.y)) / vec2(4, 5)).rg; // of the letter and of its outline
    float gleam = _Input.y > 0.0 && _Input.y < 1.0 ? max(1.0 - abs(at.x - _Input.y * (_Input.z + 1.0)) * 2.0, 0.0) : 0.0;
    vec4 letter = mix(_TextColorA, _TextColorB, at.y * at.y) + vec4(vec3(gleam), 0);
    vec4 outline = mix(_OutlineColorA, _OutlineColorB, at.y);
    letter.a *= coverage.r;
    outline.a *= coverage.g;
    result = vec4(letter.rgb * letter.a + outline.rgb * outline.a, letter.a + outline.a) * _Input.w;
}
