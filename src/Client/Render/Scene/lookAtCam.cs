namespace Vantor.Render;

/// <summary>Looks the way that the main camera looks.</summary>
public sealed class lookAtCam : Component
{
    protected override void LateFrame()
    {
        var camera = Camera.Main;
        if (camera != null)
        {
            Transform.Rotation = camera.Transform.Rotation;
        }
    }
}
