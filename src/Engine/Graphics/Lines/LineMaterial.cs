namespace Vantor.Engine;

/// <summary>The default material of lines and trails.</summary>
internal static class LineMaterial
{
    private static Material? _usual;

    public static Material Of(Renderer line) =>
        line.SharedMaterial != null ? line.SharedMaterial : _usual != null ? _usual : _usual = new Material(Shader.Own("Line"));
}
