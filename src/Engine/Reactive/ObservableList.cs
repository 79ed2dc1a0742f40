using System.Collections.ObjectModel;
using R3;

namespace Vantor.Engine;

/// <summary>A list that tells of its changes, after each.</summary>
public sealed class ObservableList<T> : Collection<T>
{
    private readonly Subject<(int Index, T Item)> _added = new();
    private readonly Subject<(int Index, T Item)> _removed = new();
    private readonly Subject<(int Index, T Old, T New)> _replaced = new();
    private readonly Subject<Unit> _cleared = new();
    private readonly Subject<int> _counted = new();

    public Observable<(int Index, T Item)> Added => _added;

    public Observable<(int Index, T Item)> Removed => _removed;

    public Observable<(int Index, T Old, T New)> Replaced => _replaced;

    public Observable<Unit> Cleared => _cleared;

    /// <summary>The new count, whenever it has changed.</summary>
    public Observable<int> Counted => _counted;

    protected override void InsertItem(int index, T item)
    {
        base.InsertItem(index, item);
        _added.OnNext((index, item));
        _counted.OnNext(Count);
    }

    protected override void RemoveItem(int index)
    {
        var item = this[index];
        base.RemoveItem(index);
        _removed.OnNext((index, item));
        _counted.OnNext(Count);
    }

    protected override void SetItem(int index, T item)
    {
        var old = this[index];
        base.SetItem(index, item);
        _replaced.OnNext((index, old, item));
    }

    protected override void ClearItems()
    {
        var wasEmpty = Count == 0;
        base.ClearItems();
        _cleared.OnNext(Unit.Default);
        if (!wasEmpty)
        {
            _counted.OnNext(0);
        }
    }
}
