namespace Vantor.UI.Compents;

/// <summary>Shows its child "Rest", a message with an icon, in the free space below the last row of the list beside it, if there is enough.</summary>
[ForContent]
public sealed class ListRest : Component
{
    private const float _minHeight = 250;

    /// <summary>Whether the child is also shown for an empty list. Most lists have another message then.</summary>
    public bool showsForEmptyList;

    private InfiniteScrollView2? _list;

    protected override void Started() => _list = Transform.Parent!.Owner.GetComponentInChildren<InfiniteScrollView2>(includeInactive: true);

    protected override void LateFrame()
    {
        if (_list == null)
        {
            return;
        }
        var filler = Transform.Find("Rest")!;
        var used = ((RectTransform)_list.Transform).Size.Y;
        filler.Owner.SetActive((showsForEmptyList || _list._ItemCount > 0) && ((RectTransform)Transform).Size.Y - used >= _minHeight);
        filler.LocalPosition = filler.LocalPosition with { Y = -used / 2 };
    }
}
