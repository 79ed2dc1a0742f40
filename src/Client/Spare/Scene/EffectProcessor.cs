namespace Vantor.Battle.Pools;

/// <summary>Leaves parts of an effect out while it is seen from afar.</summary>
public sealed class EffectProcessor : Component
{
    private const short _nothing = 2;

    /// <summary>Seen from near only.</summary>
    public List<Renderer> m_ListA = [];

    /// <summary>Seen from farther away, too.</summary>
    public List<Renderer> m_ListB = [];

    private int curGear = _nothing;

    /// <param name="gear">0 shows everything, 1 the second list, 2 nothing.</param>
    public void SetGear(short gear)
    {
        if (gear == curGear)
        {
            return;
        }
        curGear = gear;
        if (gear is >= 0 and <= _nothing)
        {
            m_ListA.ForEach(part => part.Enabled = gear == 0);
            m_ListB.ForEach(part => part.Enabled = gear < _nothing);
        }
    }
}
