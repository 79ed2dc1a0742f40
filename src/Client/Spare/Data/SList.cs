namespace Vantor.Utils.DataStructure;

/// <summary>
/// A list for hot loops, which can read its array directly, without a check against <see cref="Count"/>. Clearing the list keeps its array.
/// </summary>
public sealed class SList<T>
{
    private const int _minCapacity = 64;

    /// <summary>The elements. Those from index <see cref="Count"/> on are leftovers. Null until the first element is added.</summary>
    public T[] data = null!;

    public int Count;

    /// <summary>The element at an index, which isn't checked against <see cref="Count"/>.</summary>
    public T this[int i]
    {
        get => data[i];
        set => data[i] = value;
    }

    public void Clear() => Count = 0;

    /// <summary>
    /// Returns the first element. If the list is empty, this and all other methods that read or remove an element return the default
    /// value.
    /// </summary>
    public T? First() => Count == 0 ? default : data[0];

    public T? Last() => Count == 0 ? default : data[Count - 1];

    public void Add(T item) => Insert(item, Count);

    public void AddStart(T item) => Insert(item, 0);

    public void Insert(T item, int index)
    {
        if (data == null || Count == data.Length)
        {
            Array.Resize(ref data, Math.Max(Count * 2, _minCapacity));
        }
        Array.Copy(data, index, data, index + 1, Count - index);
        data[index] = item;
        Count++;
    }

    public T? RemoveStart() => RemoveAt(0);

    public T? RemoveEnd() => RemoveAt(Count - 1);

    public T? RemoveAt(int index)
    {
        if (Count == 0)
        {
            return default;
        }
        var removed = data[index];
        Count--;
        Array.Copy(data, index + 1, data, index, Count - index);
        data[Count] = default!;
        return removed;
    }

    /// <summary>Removes the first element that equals <paramref name="item"/>, and returns it.</summary>
    public T? Remove(T item) => Find(item) is >= 0 and var index ? RemoveAt(index) : default;

    public bool Contains(T item) => Find(item) >= 0;

    private int Find(T item) => Count == 0 ? -1 : Array.IndexOf(data, item, 0, Count);
}
