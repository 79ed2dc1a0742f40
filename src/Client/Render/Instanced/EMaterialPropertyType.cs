namespace Vantor.Game.RenderInstantiate;

/// <summary>The kinds of shader values that the property set lists. Only numbers and vectors can differ from copy to copy.</summary>
public enum EMaterialPropertyType
{
    Color = 0,
    Vector4 = 1,
    Float = 2,
    Range = 3,
    TexEnv = 4,
}
