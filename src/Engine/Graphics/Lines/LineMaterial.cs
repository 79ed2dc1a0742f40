namespace Vantor.Engine;

/// <summary>The default material of lines and trails.</summary>
internal static class LineMaterial
{
    private static Material? _defaultMaterial;

    /// <summary>Returns the material of a line, or the default material if it has none.</summary>
    public static Material Of(Renderer line)
    {
        if (line.SharedMaterial != null)
        {
            return line.SharedMaterial;
        }
        if (_defaultMaterial == null)
        {
            _defaultMaterial = new Material(Shader.GetBuiltIn("Line"));
        }
        return _defaultMaterial;
    }
}
