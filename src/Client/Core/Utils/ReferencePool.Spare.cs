namespace Vantor;

/// <content>
/// These members are ready for use, but nothing calls them yet. The pool keeps free objects of each class, which are reused instead of created anew.
/// </content>
public static partial class ReferencePool
{
    /// <summary>Number of classes in the pool.</summary>
    public static int Count
    {
        get
        {
            lock (s_ReferenceCollections)
            {
                return s_ReferenceCollections.Count;
            }
        }
    }

    /// <summary>Creates free objects in advance.</summary>
    public static void Add<T>(int count) where T : class, IReference, new() => GetReferenceCollection(typeof(T)).Add(count);

    public static void RemoveAll<T>() where T : class, IReference => GetReferenceCollection(typeof(T)).Remove(int.MaxValue);

    // If EnableStrictCheck is set, the methods with a Type parameter check whether objects of this type can be pooled.
    public static void RemoveAll(Type referenceType) => GetCheckedCollection(referenceType).Remove(int.MaxValue);

    public static ReferencePoolInfo[] GetAllReferencePoolInfos()
    {
        lock (s_ReferenceCollections)
        {
            return [.. s_ReferenceCollections.Values.Select(static collection => collection.Info)];
        }
    }

    public static IReference Acquire(Type referenceType) => GetCheckedCollection(referenceType).Acquire();

    public static void Add(Type referenceType, int count) => GetCheckedCollection(referenceType).Add(count);

    /// <summary>Removes up to the given number of free objects.</summary>
    public static void Remove<T>(int count) where T : class, IReference => GetReferenceCollection(typeof(T)).Remove(count);

    public static void Remove(Type referenceType, int count) => GetCheckedCollection(referenceType).Remove(count);

    private sealed partial class ReferenceCollection
    {
        private int m_RemoveReferenceCount;

        public ReferencePoolInfo Info
        {
            get
            {
                lock (m_References)
                {
                    return new(type, m_References.Count, m_UsingReferenceCount, m_AcquireReferenceCount, m_ReleaseReferenceCount, m_AddReferenceCount, m_RemoveReferenceCount);
                }
            }
        }

        public void Add(int count)
        {
            lock (m_References)
            {
                for (; count > 0; count--)
                {
                    m_References.Enqueue(CreateReference());
                    m_AddReferenceCount++;
                }
            }
        }

        public void Remove(int count)
        {
            lock (m_References)
            {
                for (; count > 0 && m_References.TryDequeue(out _); count--)
                {
                    m_RemoveReferenceCount++;
                }
            }
        }
    }
}

