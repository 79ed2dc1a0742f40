namespace Vantor.UI.CommonDialogBox;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class FrostedGlassPanel
{
    /// <summary>Like <see cref="CaptureScreenshot"/>, but captures the screen at once.</summary>
    public void CaptureScreenshot2() => ShowBackground();
}
