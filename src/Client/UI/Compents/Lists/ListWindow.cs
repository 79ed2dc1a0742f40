namespace Vantor.UI.Compents;

/// <summary>
/// Makes a panel as high as its list needs, but at most as high as in the skin. While it is open it only grows, so that
/// nothing moves away under the player's pointer.
/// </summary>
[ForContent]
public sealed class ListWindow : Component
{
    /// <summary>Minimum height of the list, which the message for an empty list needs.</summary>
    private const float _minListHeight = 214;

    /// <summary>The lists in the panel, of which one is visible at a time.</summary>
    private InfiniteScrollView2[] _lists = [];
    private float _maxHeight;
    private float _height;

    protected override void Started()
    {
        _maxHeight = ((RectTransform)Transform).Size.Y;
        _lists = [.. Owner.GetComponentsInChildren<InfiniteScrollView2>(includeInactive: true)];
    }

    protected override void LateFrame()
    {
        var list = Array.Find(_lists, static list => list.Owner.ActiveInHierarchy);
        if (list == null)
        {
            return;
        }
        var window = (RectTransform)Transform;
        var heightWithoutList = window.Size.Y - ((RectTransform)list.Transform.Parent!).Size.Y;
        _height = Math.Max(_height, Math.Min(heightWithoutList + Math.Max(((RectTransform)list.Transform).Size.Y, _minListHeight), _maxHeight));
        window.SetSize(axis: 1, _height); // vertical
    }
}
