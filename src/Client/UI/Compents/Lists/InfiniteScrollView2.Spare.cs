namespace Vantor.UI.Compents;

/// <content>Ready for use, called by nothing yet.</content>
public partial class InfiniteScrollView2
{
    /// <summary>Returns the number of cells, which are filled again as the list is scrolled. The list can have more items.</summary>
    public int GetItemCount() => ViewCount;

    /// <summary>Raised by <see cref="PlayeAnimation"/> for all cells, to prepare them. <see cref="_OnPlayAnimation"/> then starts each.</summary>
    public event Action<SceneObject>? _OnInitPlayAnimation;

    /// <summary>Lets the cells appear one after another.</summary>
    /// <param name="Interval">Seconds between two cells.</param>
    public void PlayeAnimation(float Interval)
    {
        _Interval = Interval;
        _Delay = Interval;
        _PlayCount = ItemList.Count;
        foreach (var cell in ItemList)
        {
            _OnInitPlayAnimation?.Invoke(cell);
        }
    }
}
