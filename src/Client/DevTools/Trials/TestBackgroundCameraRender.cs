namespace Vantor.DevTools.Trials;

/// <summary>Tries out a second camera, which draws each time after the camera of this object has drawn.</summary>
public sealed class TestBackgroundCameraRender : Component
{
    public Camera renderCamera = null!;

    protected override void Started()
    {
        renderCamera.Enabled = false;
        Camera.AfterRendering += Render;
    }

    protected override void Destroyed() => Camera.AfterRendering -= Render;

    private void Render(Camera drawn)
    {
        if (drawn == GetComponent<Camera>())
        {
            renderCamera.Render();
        }
    }
}
