namespace Vantor.UI.Compents;

/// <summary>The data of a red dot: its number of open tasks, or the sum of its children's numbers.</summary>
public sealed class RedPoint
{
    /// <summary>The dots whose numbers add up to the number of this dot, by name.</summary>
    private readonly Dictionary<string, RedPoint> child = [];

    private readonly RedPointChanged? callback;

    /// <summary>Number of open tasks; 0 hides the red dot.</summary>
    private int _noticeNum;

    /// <param name="parent">The dot that is updated after changes. Its sum includes the new dot only after <see cref="AddChild"/>.</param>
    public RedPoint(string name, RedPointChanged? changeCallback, RedPoint? parent)
    {
        this.name = name;
        callback = changeCallback;
        this.parent = parent;
        callback?.Invoke(this);
    }

    /// <summary>Called with the dot when it is created, and whenever its number is set.</summary>
    public delegate void RedPointChanged(RedPoint node);

    public string name { get; }

    public RedPoint? parent { get; private set; }

    /// <summary>Number of open tasks. Setting it doesn't update the parent, unlike <see cref="RefreshRedPointNum"/>.</summary>
    public int noticeNum
    {
        get => _noticeNum;
        set
        {
            _noticeNum = value;
            callback?.Invoke(this);
        }
    }

    /// <summary>Adds a child, unless there is one with the same name.</summary>
    public void AddChild(RedPoint node)
    {
        if (child.TryAdd(node.name, node))
        {
            node.parent = this;
        }
    }

    /// <summary>Sets the number, and updates the parent, but not the parent's own parent. Has no effect on a dot with children.</summary>
    public void RefreshRedPointNum(int num)
    {
        if (child.Count == 0)
        {
            noticeNum = num;
            parent?.CalculateRedPointNum();
        }
    }

    /// <summary>Sets the number to the sum of the children's numbers.</summary>
    public void CalculateRedPointNum() => noticeNum = child.Values.Sum(static node => node.noticeNum);

    /// <summary>Removes the dot from the cache of <see cref="RedPointCreator"/>.</summary>
    public void OnDestory() => RedPointCreator.singleton.RemoveRedPoint(this);
}
