namespace Vantor.Game.RenderInstantiate;

/// <summary>
/// Types of shader properties, for models of which many copies are drawn together. Vectors and numbers can have another value in
/// each copy. Values of the types Color and TexEnv can't, so a colour that differs from copy to copy has the type Vector4.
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
