namespace Vantor.ABManager;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GoPool
{
    public int avaliableCount => m_pool.Count;
}
