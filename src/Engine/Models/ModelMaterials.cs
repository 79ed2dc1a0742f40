namespace Vantor.Engine;

/// <summary>
/// The materials that models use. They are named by a shader and its values, such as "Line _Dash=1,0.5,2 _Color=gold". Equal
/// names share one material, so that their objects are drawn together.
/// </summary>
internal static class ModelMaterials
{
    private static readonly Dictionary<string, Material> _known = [];

    /// <summary>Returns the material with a name, and creates it if necessary.</summary>
    /// <param name="text">A shader and its values.</param>
    /// <param name="colors">The reader that has the named colours.</param>
    public static Material Find(string text, ModelReader colors)
    {
        if (_known.TryGetValue(text, out var known) && known != null) // a destroyed material equals null
        {
            return known;
        }
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var shader = Shader.Find(parts[0]);
        var material = new Material(shader != null ? shader : throw new FormatException($"there is no shader \"{parts[0]}\""));
        foreach (var part in parts.AsSpan(1))
        {
            if (part.Split('=') is not [var name, var value])
            {
                throw new FormatException($"\"{part}\" isn't name=value");
            }
            if (colors.FindColor(value) is { } color)
            {
                material.SetColor(name, color);
                continue;
            }
            var vector = Vector4.Zero;
            var numbers = value.Split(',');
            if (numbers.Length > 4)
            {
                throw new FormatException($"\"{part}\" has more than four numbers");
            }
            for (var i = 0; i < numbers.Length; i++)
            {
                vector[i] = ModelReader.ParseNumber(numbers[i]);
            }
            material.SetVector(name, vector);
        }
        return _known[text] = material;
    }
}
