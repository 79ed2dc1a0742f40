namespace Vantor.UI.CommonDialogBox;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class FrostedGlassPanel
{
    /// <inheritdoc cref="ShowBackground"/>
    public void CaptureScreenshot2() => ShowBackground();
}
