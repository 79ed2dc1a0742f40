using System.Collections;
using Vantor.Data.Materials;

namespace Vantor.UI.CommonDialogBox;

/// <summary>Shows on its picture what was on the screen, blurred like through frosted glass, as a ground for dialogs.</summary>
public sealed class FrostedGlassPanel : Component
{
    /// <summary>How many times smaller <see cref="RefreshBackground"/> draws; the blur hides it.</summary>
    public int ScreenScale = 5;

    private RenderTexture? _picture;

    private RawImage Picture => GetComponent<RawImage>()!;

    /// <summary>Takes over what has been drawn so far.</summary>
    public void ShowBackground()
    {
        MakePicture(1, hasDepth: false);
        _picture!.Grab();
        Picture.SetDirty();
    }

    /// <summary>A routine that takes over the whole of this frame.</summary>
    public IEnumerator CaptureScreenshot()
    {
        Picture.Enabled = _picture != null; // an empty picture is white, and would be taken over too
        yield return Wait.EndOfFrame;
        ShowBackground();
        Picture.Enabled = true;
    }

    /// <summary>Draws the world anew, without the interface.</summary>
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

    private void MakePicture(int smaller, bool hasDepth)
    {
        if (_picture != null)
        {
            RenderTexture.GiveBack(_picture);
        }
        Picture.Texture = _picture = RenderTexture.OfWindow(smaller, hasDepth);
    }
}
