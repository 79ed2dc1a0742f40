namespace Vantor.Engine;

/// <summary>How a surface is drawn. Shaders are found by name; materials give them their values.</summary>
public sealed class Shader : EngineObject
{
    /// <summary>Values for every shader. A material's own value wins.</summary>
    public static ShaderValues Globals { get; } = new PropertyBlock();

    /// <summary>Null for an unknown name.</summary>
    public static Shader? Find(string name) => null;
}
