namespace Utils.Collections;

/// <summary>A small list for objects that are rarely added or removed: each such change copies the array.</summary>
/// <param name="initCount">Number of slots at the beginning. They are null; <see cref="Append"/> adds further slots after them.</param>
public sealed class MicroArray<T>(int initCount) where T : class
{
    private T?[] mArray = new T?[initCount];

    public int Count => mArray.Length;

    public T? this[int index] => mArray[index];

    public void Append(T? itemToAdd) => mArray = [.. mArray, itemToAdd];

    public void InsertHead(T? data) => mArray = [data, .. mArray];

    public void RemoveAt(int index) => mArray = [.. mArray[..index], .. mArray[(index + 1)..]];

    /// <summary>Removes all slots that contain this object, compared by reference.</summary>
    public void Remove(T? itemToRemove) => mArray = Array.FindAll(mArray, item => !ReferenceEquals(item, itemToRemove));

    public bool Contains(T? item) => Array.IndexOf(mArray, item) >= 0;

    /// <summary>Sets all slots to null. Their number stays the same.</summary>
    public void Clear() => Array.Clear(mArray);
}
