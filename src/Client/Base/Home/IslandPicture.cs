namespace Vantor.Game.Map;

/// <summary>Takes a picture of an island from high above, for the list of layouts.</summary>
internal static class IslandPicture
{
    /// <summary>Side length of the picture, in pixels.</summary>
    private const int _size = 750;

    /// <summary>Field of view that shows the largest island completely.</summary>
    private const float _fieldOfView = 29;

    private static readonly Vector3 _cameraPosition = new(-79, 175, -79);
    private static readonly Vector3 _cameraAngles = new(45, 45, 0);

    /// <summary>Takes the picture with the second camera, and then restores this camera.</summary>
    public static Texture CaptrueCamera(CameraMove cameras)
    {
        cameras.Camera2State(isOn: true);
        var camera = cameras.GetCamra2()!;
        var oldClear = camera.Clear;
        var oldFieldOfView = camera.FieldOfView;
        var oldActiveTexture = RenderTexture.Active;
        var target = RenderTexture.Borrow(_size, _size);
        cameras.camera2SetMask(); // makes the second camera draw the whole island
        camera.Transform.Position = _cameraPosition;
        camera.Transform.EulerAngles = _cameraAngles;
        camera.TargetTexture = target;
        camera.Clear = CameraClear.Color;
        camera.BackgroundColor = Color.Parse("#4FB4E0");
        camera.FieldOfView = _fieldOfView;
        camera.Render();

        var picture = new Texture(_size, _size);
        RenderTexture.Active = target;
        picture.ReadPixels(new Rect(0, 0, _size, _size));
        picture.Apply();

        RenderTexture.Active = oldActiveTexture;
        RenderTexture.GiveBack(target);
        camera.TargetTexture = null;
        camera.Clear = oldClear;
        camera.FieldOfView = oldFieldOfView;
        camera.Transform.LocalPosition = Vector3.Zero;
        camera.Transform.LocalRotation = Quaternion.Identity;
        cameras.camera2ResetMark();
        return picture;
    }
}
