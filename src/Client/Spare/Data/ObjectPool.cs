namespace Vantor.ABManager.Pool;

/// <summary>Keeps unused items of any type for reuse. If there are too many, they are destroyed a few at a time.</summary>
/// <typeparam name="P">Type of the value from which items are created.</typeparam>
public sealed class ObjectPool<P, T> where T : notnull
{
    private const int _framesBetweenChecks = 10;

    private readonly Queue<T> idleItems = [];
    private readonly HashSet<T> usedItems = [];
    private P param = default!;
    private Func<P, T> createFunc = null!;
    private Action<T> inPoolAction = null!;
    private Action<T> outPoolAction = null!;
    private Action<T> destroyAction = null!;
    private int maxCnt;

    /// <summary>How many idle items are destroyed at a time if there are too many.</summary>
    private int rmvCntOnceWhenOverflow;

    /// <summary>A sample of the items, for example to read their size. It is never given out and never destroyed.</summary>
    public T original { get; private set; } = default!;

    public int totalCount => idleItems.Count + usedItems.Count;

    /// <summary>Whether there are so many idle items that some will be destroyed.</summary>
    public bool isOverflow => idleItems.Count > maxCnt;

    /// <summary>Sets up the pool. Must be called before anything else.</summary>
    /// <param name="param">The value from which items are created.</param>
    /// <param name="inPoolAction">Called when an item becomes idle, also after its creation.</param>
    /// <param name="outPoolAction">Called when an item is taken from the pool.</param>
    /// <param name="maxCnt">Number of idle items above which some are destroyed.</param>
    /// <param name="autoRmvCntWhenOverflow">How many are then destroyed at a time.</param>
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

    /// <summary>Sets the number of idle items above which some are destroyed.</summary>
    public void ChangePoolMaxCnt(int maxCnt) => this.maxCnt = maxCnt;

    /// <summary>Destroys some idle items if there are too many. Has to be called every frame.</summary>
    public void Update()
    {
        if (Time.FrameCount % _framesBetweenChecks == 0 && isOverflow)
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
