namespace Vantor.UI.Compents;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class TouchCtrl
{
    public void SetMultiTouchEnabled(bool v) => Input.MultiTouch = v;
}
