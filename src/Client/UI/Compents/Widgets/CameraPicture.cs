namespace Vantor.UI.Compents;

/// <summary>Shows in an element of the interface what the camera of the same object sees.</summary>
public sealed class CameraPicture : Component
{
    private Camera _camera = null!;
    private RawImage _image = null!;
    private RenderTexture? _texture;

    public static void Show(Camera camera, RawImage image)
    {
        var picture = camera.Owner.AddComponent<CameraPicture>();
        (picture._camera, picture._image) = (camera, image);
        picture.RenewTexture();
        picture.HearResize(picture.RenewTexture);
    }

    protected override void Destroyed() => Destroy(_texture);

    private void RenewTexture()
    {
        // Doesn't call GiveBack, which keeps textures for some seconds. While the player changes the window's size, they would fill the memory.
        Destroy(_texture);
        _image.Texture = _camera.TargetTexture = _texture = RenderTexture.BorrowForWindow();
        if (!_camera.Enabled)
        {
            _camera.Render(); // otherwise the picture would be empty until the camera draws again
        }
    }
}
