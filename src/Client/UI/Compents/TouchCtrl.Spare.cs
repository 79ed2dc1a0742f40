namespace Vantor.UI.Compents;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class TouchCtrl
{
    public void SetMultiTouchEnabled(bool v) => Input.MultiTouch = v;
}
