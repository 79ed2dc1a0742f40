namespace Vantor.ABManager;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GoPool
{
    /// <summary>Number of idle objects in the pool, which can be reused.</summary>
    public int avaliableCount => m_pool.Count;
}
