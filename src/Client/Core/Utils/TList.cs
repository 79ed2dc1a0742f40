using System.Collections;

namespace Utils.Collections;

/// <summary>A linked list with fast access to its first element. Elements can be removed while the list is being enumerated.</summary>
public sealed partial class TList<T> : IEnumerable<T>
{
    private ListNode? mHeadNode;

    public int Count { get; private set; }

    public bool IsEmpty => mHeadNode == null;

    /// <summary>The first element, or the default value if the list is empty.</summary>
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

    /// <summary>Removes the first element. Does nothing if the list is empty.</summary>
    public void RemoveHead()
    {
        if (mHeadNode != null)
        {
            mHeadNode = mHeadNode.Next;
            Count--;
        }
    }

    /// <summary>Removes the element at an index; a negative index counts as 0. Returns false if there is no such element.</summary>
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

    /// <summary>Removes the first element that equals the given one. Returns false if there is none.</summary>
    public bool Remove(T data) => Query(data) is >= 0 and var index && RemoveAt(index);

    /// <summary>Returns the index of the first element that equals the given one, or -1.</summary>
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
