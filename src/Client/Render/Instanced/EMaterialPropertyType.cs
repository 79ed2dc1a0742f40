namespace Vantor.Game.RenderInstantiate;

/// <summary>
/// Types of the shader properties in a <see cref="ShaderPropertyCollector"/>. Only numbers and vectors can differ from copy
/// to copy.
/// </summary>
public enum EMaterialPropertyType
{
    Color = 0,
    Vector4 = 1,
    Float = 2,
    Range = 3,

    /// <summary>A texture.</summary>
    TexEnv = 4,
}
