namespace Utils.Collections;

/// <summary>A handful of objects, read much more often than changed: its array is exactly as long as it has slots.</summary>
public sealed class MicroArray<T>(int initCount) where T : class
{
    private T?[] mArray = new T?[initCount];

    public int Count => mArray.Length;

    public T? this[int index] => mArray[index];

    public void Append(T? itemToAdd) => mArray = [.. mArray, itemToAdd];

    public void InsertHead(T? data) => mArray = [data, .. mArray];

    public void RemoveAt(int index) => mArray = [.. mArray[..index], .. mArray[(index + 1)..]];

    /// <summary>Drops every slot that holds this very object.</summary>
    public void Remove(T? itemToRemove) => mArray = Array.FindAll(mArray, item => !ReferenceEquals(item, itemToRemove));

    public bool Contains(T? item) => Array.IndexOf(mArray, item) >= 0;

    /// <summary>Empties the slots; their number stays.</summary>
    public void Clear() => Array.Clear(mArray);
}
