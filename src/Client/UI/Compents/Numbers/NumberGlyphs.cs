using SkiaSharp;

namespace Vantor.UI.Compents;

/// <summary>
/// The texture with the characters of the numbers that float in the scene. Red marks a character and green its outline; the shaders Number and PlainNumber
/// replace them by the real colours. The shaders draw a whole number as one quad, so that all numbers can share a material.
/// </summary>
internal static class NumberGlyphs
{
    /// <summary>The characters in the order of the texture. The shaders find the word for a miss and the asterisk by their positions.</summary>
    private const string _glyphs = "0123456789-+Miss*";
    private const int _width = 52;
    private const int _height = 80;

    /// <summary>Free space on the left and right of a character, for its outline.</summary>
    private const int _margin = 4;
    private const int _perRow = 4;
    private const int _rows = 5;

    private static readonly TextFormat _format = new()
    {
        Size = 68,
        MinSize = 40, // lets the M shrink, which is too wide at the full size
        Width = _width - (2 * _margin),
        Height = _height,
        Alignment = Alignment.MiddleCenter,
        Wraps = false,
    };
    private static readonly TextLook _look = new() { Outline = new SKColor(0, 255, 0), OutlineWidth = 0.18f, OutlineDrop = 0 };

    private static Texture? _picture;

    /// <summary>Draws the texture on first use, and passes it to the shaders.</summary>
    public static void EnsureTexture()
    {
        if (_picture == null)
        {
            _picture = Draw();
            Shader.Globals.SetTexture("_NumberGlyphs", _picture);
        }
    }

    /// <summary>Encodes a text as a matrix for the shaders. Characters without a code are left out.</summary>
    /// <param name="codes">The code of each character, by which the shader finds it in the texture.</param>
    public static Matrix4x4 Arrange(string text, IReadOnlyDictionary<char, int> codes)
    {
        const int numbersInMatrix = 16;
        var matrix = default(Matrix4x4);
        var count = 0;
        foreach (var character in text)
        {
            if (count < numbersInMatrix && codes.TryGetValue(character, out var code))
            {
                matrix[count / 4, count % 4] = code;
                count++;
            }
        }
        return matrix;
    }

    private static Texture Draw()
    {
        using var bitmap = new SKBitmap(_width * _perRow, _height * _rows);
        bitmap.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(bitmap);
        for (var i = 0; i < _glyphs.Length; i++)
        {
            canvas.Save();
            canvas.Translate((i % _perRow * _width) + _margin, i / _perRow * _height);
            TextLayout.Make(_glyphs[i].ToString(), _format).Draw(canvas, new SKColor(255, 0, 0), _look);
            canvas.Restore();
        }
        var picture = new Texture(0, 0);
        picture.Load(bitmap);
        return picture;
    }
}
