using System.Collections;
using Vantor.Data.Materials;

namespace Vantor.UI.CommonDialogBox;

/// <summary>Shows a blurred picture of the screen, like through frosted glass, as a background for dialogs.</summary>
[ForContent]
public sealed partial class FrostedGlassPanel : Component
{
    /// <summary>Factor by which <see cref="RefreshBackground"/> reduces the resolution. The blur hides the difference.</summary>
    public int ScreenScale = 5;

    private RenderTexture? _texture;

    private RawImage Picture => GetComponent<RawImage>()!;

    /// <summary>Captures what has been drawn so far in this frame, and shows it blurred.</summary>
    public void ShowBackground()
    {
        MakePicture(scale: 1, hasDepth: false);
        _texture!.Grab();
        Picture.SetDirty();
    }

    /// <summary>Captures the current frame when it is complete, and shows it blurred. Start it as a routine.</summary>
    public IEnumerator CaptureScreenshot()
    {
        Picture.Enabled = _texture != null; // an empty picture is white, and would be captured too
        yield return Wait.EndOfFrame;
        ShowBackground();
        Picture.Enabled = true;
    }

    /// <summary>Renders the world again, without the interface, and shows it blurred.</summary>
    public void RefreshBackground()
    {
        MakePicture(ScreenScale, hasDepth: true);
        var camera = Camera.Main!;
        var formerTarget = camera.TargetTexture;
        camera.TargetTexture = _texture;
        camera.Render();
        camera.TargetTexture = formerTarget;
        Picture.SetDirty();
    }

    protected override void Started()
    {
        Picture.Material = MaterialMgr.GetInstance().GetUIBackgroundMaterial();
        this.HearResize(() =>
        {
            if (_texture != null)
            {
                RefreshBackground();
            }
        });
    }

    protected override void Destroyed() => Destroy(_texture);

    /// <summary>Creates the texture for the picture. Its resolution is that of the window, divided by the scale.</summary>
    private void MakePicture(int scale, bool hasDepth)
    {
        if (_texture != null)
        {
            RenderTexture.GiveBack(_texture);
        }
        Picture.Texture = _texture = RenderTexture.BorrowForWindow(scale, hasDepth);
    }
}
