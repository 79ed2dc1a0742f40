namespace Vantor.Engine;

/// <summary>What lines and trails are drawn with unless they have a material of their own.</summary>
internal static class LineMaterial
{
    private static Material? _usual;

    public static Material Of(Renderer line) =>
        line.SharedMaterial != null ? line.SharedMaterial : _usual != null ? _usual : _usual = new Material(Shader.Own("Line"));
}
