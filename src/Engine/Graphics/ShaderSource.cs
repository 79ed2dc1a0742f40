using System.Globalization;

namespace Vantor.Engine;

/// <summary>The parsed text of a shader. The engine's README describes the format.</summary>
internal sealed class ShaderSource
{
    // Queues: objects with a lower number are drawn first.
    public const int Solid = 2000;

    /// <summary>For solid objects with transparent holes, such as leaves.</summary>
    public const int Cutout = 2450;

    /// <summary>The first queue whose objects are drawn from back to front.</summary>
    public const int FirstTransparent = 2500;
    public const int Transparent = 3000;

    /// <summary>The line before the section that describes the shader's effect on interface elements.</summary>
    private const string _effectLine = "\ninterface\n";

    private readonly List<Value> _values = [];
    private readonly List<Value> _perCopyValues = [];
    private readonly List<PropertyId> _textures = [];
    private readonly List<string> _textureNames = [];
    private readonly List<PropertyId> _matrices = [];
    private readonly List<string> _matrixNames = [];
    private readonly List<string> _keywords = [];

    public int Queue { get; private set; } = Solid;

    public bool IsBlended { get; private set; }

    public bool IsTwoSided { get; private set; }

    /// <summary>Whether objects hide farther objects that are drawn later.</summary>
    public bool WritesDepth { get; private set; } = true;

    /// <summary>Whether objects are hidden by nearer objects that were drawn earlier.</summary>
    public bool TestsDepth { get; private set; } = true;

    /// <summary>Whether the shader uses the normal and colour of a whole triangle, and not of each corner.</summary>
    public bool IsFlat { get; private set; }

    /// <summary>Whether the shader draws outlines. It needs a mesh with connected faces, <see cref="Mesh.Shell"/>.</summary>
    public bool IsShell { get; private set; }

    /// <summary>Whether the shader's transparent objects can be drawn in any order.</summary>
    public bool IsUnsorted { get; private set; }

    /// <summary>The values that are equal for all copies drawn in one call.</summary>
    public IReadOnlyList<Value> Values => _values;

    /// <summary>The values that can differ between the copies drawn in one call.</summary>
    public IReadOnlyList<Value> PerCopyValues => _perCopyValues;

    public IReadOnlyList<PropertyId> Textures => _textures;

    public IReadOnlyList<string> TextureNames => _textureNames;

    public IReadOnlyList<PropertyId> Matrices => _matrices;

    public IReadOnlyList<string> MatrixNames => _matrixNames;

    /// <summary>Names that the game can enable to switch on parts of the shader, see <see cref="Shader.EnableKeyword"/>.</summary>
    public IReadOnlyList<string> Keywords => _keywords;

    public string Vertex { get; private set; } = "";

    public string Fragment { get; private set; } = "";

    /// <summary>The text for an <see cref="InterfaceEffect"/>; empty if the shader doesn't change interface elements.</summary>
    public string EffectText { get; private set; } = "";

    public static ShaderSource Parse(string text)
    {
        var source = new ShaderSource();
        var effect = text.IndexOf(_effectLine, StringComparison.Ordinal);
        if (effect >= 0)
        {
            source.EffectText = text[(effect + _effectLine.Length)..];
            text = text[..(effect + 1)];
        }
        var vertex = text.IndexOf("\nvertex\n", StringComparison.Ordinal);
        var fragment = text.IndexOf("\nfragment\n", StringComparison.Ordinal);
        if (effect >= 0 && vertex < 0)
        {
            vertex = fragment = text.Length; // the shader is only for the interface
        }
        else if (vertex < 0 || fragment < vertex)
        {
            throw new FormatException("A shader needs the sections vertex and fragment, in this order.");
        }
        foreach (var line in text[..vertex].Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!line.StartsWith("//", StringComparison.Ordinal))
            {
                source.ReadLine(line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            }
        }
        if (vertex < text.Length)
        {
            source.Vertex = text[(vertex + "\nvertex\n".Length)..fragment];
            source.Fragment = text[(fragment + "\nfragment\n".Length)..];
        }
        return source;
    }

    /// <summary>Gets the initial value of a name; zero for a texture or matrix. Returns false if the shader doesn't declare the name.</summary>
    public bool TryGetDeclared(PropertyId id, out Vector4 initialValue)
    {
        foreach (var values in (ReadOnlySpan<List<Value>>)[_values, _perCopyValues])
        {
            var index = values.FindIndex(value => value.Id == id);
            if (index >= 0)
            {
                initialValue = values[index].InitialValue;
                return true;
            }
        }
        initialValue = default;
        return _textures.Contains(id) || _matrices.Contains(id);
    }

    /// <summary>Returns the index in <see cref="PerCopyValues"/> of a value that can differ between copies, or -1.</summary>
    public int IndexOfPerCopyValue(PropertyId id)
    {
        for (var i = 0; i < _perCopyValues.Count; i++)
        {
            if (_perCopyValues[i].Id == id)
            {
                return i;
            }
        }
        return -1;
    }

    /// <summary>Whether the shader reads any of these values, apart from those in <see cref="PerCopyValues"/>.</summary>
    public bool ReadsAnyOf(ShaderValues values)
    {
        foreach (ref readonly var entry in values.Entries)
        {
            if (_textures.Contains(entry.Id) || _matrices.Contains(entry.Id))
            {
                return true;
            }
            foreach (var value in _values)
            {
                if (value.Id == entry.Id)
                {
                    return true;
                }
            }
        }
        return false;
    }

    /// <summary>Reads one setting. The first word is its name.</summary>
    private void ReadLine(string[] words)
    {
        switch (words[0])
        {
            case "queue":
                Queue = words[1] switch
                {
                    "solid" => Solid,
                    "cutout" => Cutout,
                    "transparent" => Transparent,
                    _ => int.Parse(words[1], CultureInfo.InvariantCulture),
                };
                break;
            case "blend":
                (IsBlended, WritesDepth) = (true, false);
                break;
            case "cull":
                IsTwoSided = words[1] == "none";
                break;
            case "depth": // "test" tests and writes the depth, "read" only tests it, "none" does neither
                (TestsDepth, WritesDepth) = (words[1] != "none", words[1] == "test");
                break;
            case "flat":
                IsFlat = true;
                break;
            case "shell":
                IsShell = true;
                break;
            case "unsorted":
                IsUnsorted = true;
                break;
            case "keyword":
                _keywords.Add(words[1]);
                break;
            case "value":
                _values.Add(ReadValue(words));
                break;
            case "perCopy" or "each": // assets that were packed earlier contain the old name "each"
                _perCopyValues.Add(ReadValue(words));
                break;
            case "texture":
                _textures.Add(words[1]);
                _textureNames.Add(words[1]);
                break;
            case "matrix":
                _matrices.Add(words[1]);
                _matrixNames.Add(words[1]);
                break;
            default:
                throw new FormatException($"A shader has the unknown setting \"{string.Join(' ', words)}\".");
        }
    }

    private static Value ReadValue(string[] words)
    {
        var initialValue = Vector4.Zero;
        for (var i = 2; i < words.Length; i++)
        {
            initialValue[i - 2] = float.Parse(words[i], CultureInfo.InvariantCulture);
        }
        return new Value(words[1], words[1], initialValue);
    }

    /// <summary>A number or vector that the game can set.</summary>
    /// <param name="InitialValue">The value until the game sets another one.</param>
    public readonly record struct Value(string Name, PropertyId Id, Vector4 InitialValue);
}
