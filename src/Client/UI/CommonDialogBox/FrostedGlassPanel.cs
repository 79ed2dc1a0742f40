using System.Collections;
using Vantor.Data.Materials;

namespace Vantor.UI.CommonDialogBox;

/// <summary>Shows a blurred picture of the screen, like through frosted glass, as a background for dialogs.</summary>
public sealed class FrostedGlassPanel : Component
{
    /// <summary>Factor by which <see cref="RefreshBackground"/> reduces the resolution. The blur hides the difference.</summary>
    public int ScreenScale = 5;

    private RenderTexture? _picture;

    private RawImage Picture => GetComponent<RawImage>()!;

    /// <summary>Captures what has been drawn so far.</summary>
    public void ShowBackground()
    {
        MakePicture(1, hasDepth: false);
        _picture!.Grab();
        Picture.SetDirty();
    }

    /// <summary>Captures the current frame when it is complete. Start it as a routine.</summary>
    public IEnumerator CaptureScreenshot()
    {
        Picture.Enabled = _picture != null; // an empty picture is white, and would be captured too
        yield return Wait.EndOfFrame;
        ShowBackground();
        Picture.Enabled = true;
    }

    /// <summary>Renders the world again, without the interface, and shows it.</summary>
    public void RefreshBackground()
    {
        MakePicture(ScreenScale, hasDepth: true);
        var camera = Camera.Main!;
        var target = camera.TargetTexture;
        camera.TargetTexture = _picture;
        camera.Render();
        camera.TargetTexture = target;
        Picture.SetDirty();
    }

    protected override void Started() => Picture.Material = MaterialMgr.GetInstance().GetUIBackgroundMaterial();

    protected override void Destroyed() => Destroy(_picture);

    /// <summary>Creates the texture for the picture. Its resolution is that of the window, divided by the scale.</summary>
    private void MakePicture(int scale, bool hasDepth)
    {
        if (_picture != null)
        {
            RenderTexture.GiveBack(_picture);
        }
        Picture.Texture = _picture = RenderTexture.OfWindow(scale, hasDepth);
    }
}
