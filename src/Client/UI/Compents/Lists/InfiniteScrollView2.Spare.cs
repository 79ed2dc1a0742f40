namespace Vantor.UI.Compents;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class InfiniteScrollView2
{
    /// <summary>Despite its name, returns the number of cells. The number of items is <see cref="_ItemCount"/>.</summary>
    public int GetItemCount() => ViewCount;

    /// <summary>Raised for each cell before the first animation of <see cref="PlayeAnimation"/> starts, for example to hide the cell.</summary>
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
