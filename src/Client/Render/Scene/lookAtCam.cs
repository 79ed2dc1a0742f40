namespace Vantor.Render;

/// <summary>Gives its object the same rotation as the main camera.</summary>
[ForContent]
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
