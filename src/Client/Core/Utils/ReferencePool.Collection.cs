namespace Vantor;

/// <content>The part with the free objects of a single class.</content>
public static partial class ReferencePool
{
    /// <summary>The free objects of one class. They are reused in the order in which they were released.</summary>
    private sealed partial class ReferenceCollection(Type type)
    {
        private readonly Queue<IReference> m_References = new();
        // Statistics for developers.
        private int m_UsingReferenceCount;
        private int m_AcquireReferenceCount;
        private int m_ReleaseReferenceCount;
        private int m_AddReferenceCount;

        public IReference Acquire()
        {
            lock (m_References)
            {
                m_UsingReferenceCount++;
                m_AcquireReferenceCount++;
                if (m_References.TryDequeue(out var free))
                {
                    return free;
                }
                m_AddReferenceCount++;
            }
            return CreateReference();
        }

        public void Release(IReference reference)
        {
            reference.Clear();
            lock (m_References)
            {
                if (EnableStrictCheck && m_References.Any(free => ReferenceEquals(free, reference)))
                {
                    throw new InvalidOperationException("The reference has been released.");
                }
                m_References.Enqueue(reference);
                m_ReleaseReferenceCount++;
                m_UsingReferenceCount--;
            }
        }

        private IReference CreateReference() => (IReference)Activator.CreateInstance(type)!;
    }
}
