namespace Utils.Collections;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class TList<T>
{
    /// <summary>The last element, or the default value if the list is empty.</summary>
    public T? TailData => mTailNode is { } tail ? tail.Data : default;

    public bool Contains(T data) => Query(data) >= 0;

    /// <summary>Calls the visitor for each element, starting with the first.</summary>
    public void Accept(Action<T> visitor)
    {
        foreach (var item in this)
        {
            visitor(item);
        }
    }
}
