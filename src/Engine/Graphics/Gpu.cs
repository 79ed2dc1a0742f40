namespace Vantor.Engine;

/// <summary>Draws on the graphics card.</summary>
public sealed class Gpu
{
    internal void Draw(Camera camera, Shader? replacement)
    {
    }
}
