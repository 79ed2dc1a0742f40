namespace Vantor.Engine;

/// <summary>
/// The materials that models use. The name of a material consists of a shader and its values, such as "Line _Dash=1,0.5,2 _Color=gold". Models that write
/// the same name share the material.
/// </summary>
internal static class ModelMaterials
{
    private static readonly Dictionary<string, Material> _known = [];

    /// <summary>Returns the material with a name, and creates it if necessary.</summary>
    /// <param name="reader">Finds the colours that the name contains.</param>
    public static Material Find(string name, ModelReader reader)
    {
        if (_known.TryGetValue(name, out var known) && known != null) // a destroyed material equals null
        {
            return known;
        }
        var parts = name.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var shader = Shader.Find(parts[0]);
        var material = new Material(shader != null ? shader : throw new FormatException($"there is no shader \"{parts[0]}\""));
        foreach (var part in parts.AsSpan(1))
        {
            if (part.Split('=') is not [var property, var value])
            {
                throw new FormatException($"\"{part}\" isn't name=value");
            }
            if (reader.FindColor(value) is { } color)
            {
                material.SetColor(property, color);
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
            material.SetVector(property, vector);
        }
        return _known[name] = material;
    }
}
