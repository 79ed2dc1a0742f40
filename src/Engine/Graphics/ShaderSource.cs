using System.Globalization;

namespace Vantor.Engine;

/// <summary>
/// A shader's text, read. Before the two programs it says, a line each: <c>queue</c> solid, cutout, transparent or a
/// number; <c>blend</c> over transparent things; <c>cull none</c> for two-sided ones; <c>depth</c> test, read or none;
/// <c>flat</c> when a triangle's normal and colour are used only in flat outputs; <c>shell</c> for lines around things, see <see cref="Mesh.Shell"/>;
/// <c>unsorted</c> where it doesn't matter which of several transparent things comes first; <c>keyword</c> NAME for a switch; <c>value</c> NAME and up to four numbers for what materials can set;
/// <c>each</c> the same, but free to differ between copies drawn in one go (two at most); <c>texture</c> NAME; <c>matrix</c> NAME.
/// A section <c>interface</c> at the end, or in place of the programs, says how interface elements look in such a material.
/// </summary>
internal sealed class ShaderSource
{
    public const int Solid = 2000;
    public const int Cutout = 2450;

    /// <summary>From here on, things are drawn from back to front.</summary>
    public const int FirstTransparent = 2500;
    public const int Transparent = 3000;

    private const string _effect = "\ninterface\n";

    private readonly List<Value> _values = [];
    private readonly List<Value> _each = [];
    private readonly List<PropertyId> _textures = [];
    private readonly List<string> _textureNames = [];
    private readonly List<PropertyId> _matrices = [];
    private readonly List<string> _matrixNames = [];
    private readonly List<string> _keywords = [];

    public int Queue { get; private set; } = Solid;

    public bool IsBlended { get; private set; }

    public bool IsTwoSided { get; private set; }

    public bool WritesDepth { get; private set; } = true;

    public bool TestsDepth { get; private set; } = true;

    public bool IsFlat { get; private set; }

    public bool IsShell { get; private set; }

    public bool IsUnsorted { get; private set; }

    public IReadOnlyList<Value> Values => _values;

    /// <summary>The values that each drawn copy has for itself.</summary>
    public IReadOnlyList<Value> Each => _each;

    public IReadOnlyList<PropertyId> Textures => _textures;

    public IReadOnlyList<string> TextureNames => _textureNames;

    public IReadOnlyList<PropertyId> Matrices => _matrices;

    public IReadOnlyList<string> MatrixNames => _matrixNames;

    public IReadOnlyList<string> Keywords => _keywords;

    public string Vertex { get; private set; } = "";

    public string Fragment { get; private set; } = "";

    /// <summary>See <see cref="InterfaceEffect"/>; empty when interface elements look as ever.</summary>
    public string EffectText { get; private set; } = "";

    public static ShaderSource Parse(string text)
    {
        var source = new ShaderSource();
        var effect = text.IndexOf(_effect, StringComparison.Ordinal);
        if (effect >= 0)
        {
            source.EffectText = text[(effect + _effect.Length)..];
            text = text[..(effect + 1)];
        }
        var vertex = text.IndexOf("\nvertex\n", StringComparison.Ordinal);
        var fragment = text.IndexOf("\nfragment\n", StringComparison.Ordinal);
        if (effect >= 0 && vertex < 0)
        {
            vertex = fragment = text.Length;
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

    /// <summary>What a value is when nobody set it.</summary>
    public bool TryGetStart(PropertyId id, out Vector4 start)
    {
        foreach (var value in (ReadOnlySpan<List<Value>>)[_values, _each])
        {
            var index = value.FindIndex(one => one.Id == id);
            if (index >= 0)
            {
                start = value[index].Start;
                return true;
            }
        }
        start = default;
        return _textures.Contains(id) || _matrices.Contains(id);
    }

    /// <summary>Which of the copy-by-copy values has this name; -1 for none.</summary>
    public int EachIndex(PropertyId id)
    {
        for (var i = 0; i < _each.Count; i++)
        {
            if (_each[i].Id == id)
            {
                return i;
            }
        }
        return -1;
    }

    /// <summary>Whether any of these is more than a copy-by-copy value.</summary>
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
            case "depth":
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
            case "each":
                _each.Add(ReadValue(words));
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
                throw new FormatException($"A shader can't say \"{string.Join(' ', words)}\".");
        }
    }

    private static Value ReadValue(string[] words)
    {
        var start = Vector4.Zero;
        for (var i = 2; i < words.Length; i++)
        {
            start[i - 2] = float.Parse(words[i], CultureInfo.InvariantCulture);
        }
        return new Value(words[1], words[1], start);
    }

    public readonly record struct Value(string Name, PropertyId Id, Vector4 Start);
}
