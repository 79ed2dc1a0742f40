namespace Vantor.UI.CommonDialogBox;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class FrostedGlassPanel
{
    /// <summary>Like <see cref="CaptureScreenshot"/>, but captures the screen at once.</summary>
    public void CaptureScreenshot2() => ShowBackground();
}
