namespace Vantor.UI.Compents;

/// <summary>
/// Shows a message (the child "Rest") below a list that is too short to fill its space. In the skin, this component's element is a sibling of
/// the list.
/// </summary>
[ForContent]
public sealed class ListRest : Component
{
    /// <summary>Height of the free space that the message needs.</summary>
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
        var restMessage = Transform.Find("Rest")!;
        var listHeight = ((RectTransform)_list.Transform).Size.Y;
        restMessage.Owner.SetActive((showsForEmptyList || _list._ItemCount > 0) && ((RectTransform)Transform).Size.Y - listHeight >= _minHeight);
        restMessage.LocalPosition = restMessage.LocalPosition with { Y = -listHeight / 2 };
    }
}
