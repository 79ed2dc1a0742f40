namespace Vantor.Engine;

/// <summary>The default material of lines and trails.</summary>
internal static class LineMaterial
{
    private static Material? _defaultMaterial;

    public static Material Of(Renderer line) =>
        line.SharedMaterial != null ? line.SharedMaterial : _defaultMaterial != null ? _defaultMaterial : _defaultMaterial = new Material(Shader.GetBuiltIn("Line"));
}
