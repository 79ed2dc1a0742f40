namespace Vantor.ABManager.Pool;

/// <summary>Keeps things of any kind for their next use; the one that has waited longest goes first. Too many idle ones are destroyed bit by bit.</summary>
/// <typeparam name="P">What new items are made from.</typeparam>
public sealed class ObjectPool<P, T> where T : notnull
{
    /// <summary>Frames between two looks at the number of idle items.</summary>
    private const int _pause = 10;

    private readonly Queue<T> idleItems = [];
    private readonly HashSet<T> usedItems = [];
    private P param = default!;
    private Func<P, T> createFunc = null!;
    private Action<T> inPoolAction = null!;
    private Action<T> outPoolAction = null!;
    private Action<T> destroyAction = null!;
    private int maxCnt;
    private int rmvCntOnceWhenOverflow;

    /// <summary>One item beside those that are given out.</summary>
    public T original { get; private set; } = default!;

    public int totalCount => idleItems.Count + usedItems.Count;

    public bool isOverflow => idleItems.Count > maxCnt;

    public void Init(P param, Func<P, T> createFunc, Action<T> inPoolAction, Action<T> outPoolAction, Action<T> destroyAction, int initCnt, int maxCnt, int autoRmvCntWhenOverflow)
    {
        this.param = param;
        this.createFunc = createFunc;
        this.inPoolAction = inPoolAction;
        this.outPoolAction = outPoolAction;
        this.destroyAction = destroyAction;
        this.maxCnt = maxCnt;
        rmvCntOnceWhenOverflow = autoRmvCntWhenOverflow;
        original = Create();
        for (var i = 0; i < initCnt; i++)
        {
            idleItems.Enqueue(Create());
        }
    }

    public T GetItem()
    {
        var item = idleItems.TryDequeue(out var idle) ? idle : Create();
        usedItems.Add(item);
        outPoolAction(item);
        return item;
    }

    public void Recycle(T item)
    {
        if (!usedItems.Remove(item))
        {
            throw new InvalidOperationException("Item is not one of Pool");
        }
        idleItems.Enqueue(item);
        inPoolAction(item);
    }

    /// <summary>Destroys the idle items and forgets those in use.</summary>
    public void ReleaseAll()
    {
        Remove(idleItems.Count);
        usedItems.Clear();
    }

    public void ChangePoolMaxCnt(int maxCnt) => this.maxCnt = maxCnt;

    /// <summary>To be called once a frame.</summary>
    public void Update()
    {
        if (Time.FrameCount % _pause == 0 && isOverflow)
        {
            Remove(Math.Min(idleItems.Count, rmvCntOnceWhenOverflow));
        }
    }

    private T Create()
    {
        var item = createFunc(param);
        inPoolAction(item);
        return item;
    }

    private void Remove(int count)
    {
        for (; count > 0; count--)
        {
            destroyAction(idleItems.Dequeue());
        }
    }
}
