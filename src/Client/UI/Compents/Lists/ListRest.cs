namespace Vantor.UI.Compents;

/// <summary>Has something to say in the room that a short list beside it leaves below its last row, and gives way to a longer one.</summary>
public sealed class ListRest : Component
{
    private const float _least = 250;

    /// <summary>Also where there are no rows. Most lists have something else to say then.</summary>
    public bool speaksAlone;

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
        filler.Owner.SetActive((speaksAlone || _list._ItemCount > 0) && ((RectTransform)Transform).Size.Y - used >= _least);
        filler.LocalPosition = filler.LocalPosition with { Y = -used / 2 };
    }
}
