namespace Vantor.ABManager;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GoPool
{
    /// <summary>Number of idle objects in the pool, which can be reused.</summary>
    public int avaliableCount => m_pool.Count;
}
