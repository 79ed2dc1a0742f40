using System.Collections;

namespace Utils.Collections;

/// <summary>
/// A linked list that is cheap at its head: histories and small sets. Whoever walks it goes on along the elements as they
/// were, also while some are removed.
/// </summary>
public sealed partial class TList<T> : IEnumerable<T>
{
    private ListNode? mHeadNode;

    public int Count { get; private set; }

    public bool IsEmpty => mHeadNode == null;

    /// <summary>The first element, or the default value.</summary>
    public T? HeadData => mHeadNode == null ? default : mHeadNode.Data;

    private ListNode? mTailNode
    {
        get
        {
            var node = mHeadNode;
            while (node?.Next != null)
            {
                node = node.Next;
            }
            return node;
        }
    }

    public void InsertHead(T data)
    {
        mHeadNode = new ListNode(data) { Next = mHeadNode };
        Count++;
    }

    public void Append(T data) => InsertTail(data);

    public void InsertTail(T data)
    {
        if (mTailNode is not { } tail)
        {
            InsertHead(data);
            return;
        }
        tail.Next = new ListNode(data);
        Count++;
    }

    /// <summary>Harmless when there is nothing to remove.</summary>
    public void RemoveHead()
    {
        if (mHeadNode != null)
        {
            mHeadNode = mHeadNode.Next;
            Count--;
        }
    }

    /// <summary>Removes the element at a position; one below 0 counts as the first. False past the end, and if there is none.</summary>
    public bool RemoveAt(int index)
    {
        if (IsEmpty || index >= Count)
        {
            return false;
        }
        if (index <= 0)
        {
            RemoveHead();
            return true;
        }
        var before = mHeadNode!;
        for (var i = 1; i < index; i++)
        {
            before = before.Next!;
        }
        before.Next = before.Next!.Next;
        Count--;
        return true;
    }

    /// <summary>Removes the first element equal to this one.</summary>
    public bool Remove(T data) => Query(data) is >= 0 and var index && RemoveAt(index);

    /// <summary>The position of the first element equal to this one, or -1.</summary>
    public int Query(T data)
    {
        var index = 0;
        foreach (var item in this)
        {
            if (EqualityComparer<T>.Default.Equals(item, data))
            {
                return index;
            }
            index++;
        }
        return -1;
    }

    public void Clear()
    {
        mHeadNode = null;
        Count = 0;
    }

    public IEnumerator<T> GetEnumerator()
    {
        for (var node = mHeadNode; node != null; node = node.Next)
        {
            yield return node.Data;
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private sealed class ListNode(T data)
    {
        public readonly T Data = data;
        public ListNode? Next;
    }
}
