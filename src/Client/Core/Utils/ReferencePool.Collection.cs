namespace Vantor;

public static partial class ReferencePool
{
    /// <summary>The free objects of one class, the oldest first.</summary>
    private sealed class ReferenceCollection(Type type)
    {
        private readonly Queue<IReference> m_References = new();
        private int _using;
        private int _acquired;
        private int _released;
        private int _added;
        private int _removed;

        public ReferencePoolInfo Info
        {
            get
            {
                lock (m_References)
                {
                    return new(type, m_References.Count, _using, _acquired, _released, _added, _removed);
                }
            }
        }

        public IReference Acquire()
        {
            lock (m_References)
            {
                _using++;
                _acquired++;
                if (m_References.TryDequeue(out var free))
                {
                    return free;
                }
                _added++;
            }
            return Make();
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
                _released++;
                _using--;
            }
        }

        public void Add(int count)
        {
            lock (m_References)
            {
                for (; count > 0; count--)
                {
                    m_References.Enqueue(Make());
                    _added++;
                }
            }
        }

        public void Remove(int count)
        {
            lock (m_References)
            {
                for (; count > 0 && m_References.TryDequeue(out _); count--)
                {
                    _removed++;
                }
            }
        }

        private IReference Make() => (IReference)Activator.CreateInstance(type)!;
    }
}
