namespace Vantor.UI.Compents;

/// <summary>
/// On a window with a list: it is as high as the list needs, and at most as high as the skin says. While it is open it only grows,
/// so that nothing moves away under the finger.
/// </summary>
public sealed class ListWindow : Component
{
    /// <summary>The sign of an empty list needs so much.</summary>
    private const float _least = 170;

    private InfiniteScrollView2? _list;
    private float _most;
    private float _height;

    protected override void Started() => _most = ((RectTransform)Transform).Size.Y;

    protected override void LateFrame()
    {
        if (_list == null || !_list.Owner.ActiveInHierarchy)
        {
            _list = Owner.GetComponentInChildren<InfiniteScrollView2>();
        }
        if (_list == null)
        {
            return;
        }
        var window = (RectTransform)Transform;
        var others = window.Size.Y - ((RectTransform)_list.Transform.Parent!).Size.Y;
        _height = Math.Max(_height, Math.Min(others + Math.Max(((RectTransform)_list.Transform).Size.Y, _least), _most));
        window.SetSize(1, _height);
    }
}
