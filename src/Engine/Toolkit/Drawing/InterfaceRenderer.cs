namespace Vantor.Engine;

/// <summary>Draws all canvases in order, with the 3D things between them.</summary>
public static class InterfaceRenderer
{
    /// <summary>Called once a frame, after the cameras that lie under the interface.</summary>
    public static void Draw(InterfaceTarget target)
    {
    }
}
