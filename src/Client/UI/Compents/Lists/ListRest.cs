namespace Vantor.UI.Compents;

/// <summary>Shows a message with an icon, the child "Rest", in the space that a short list leaves below its last row. The list stands beside it in the skin.</summary>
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
