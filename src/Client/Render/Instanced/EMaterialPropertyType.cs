namespace Vantor.Game.RenderInstantiate;

/// <summary>
/// Types of shader properties, for models of which many copies are drawn together. Vectors and numbers can have another value in
/// each copy, colours and textures can't.
/// </summary>
public enum EMaterialPropertyType
{
    Color = 0,
    Vector4 = 1,
    Float = 2,

    /// <summary>A number between two limits.</summary>
    Range = 3,

    /// <summary>A texture.</summary>
    TexEnv = 4,
}
