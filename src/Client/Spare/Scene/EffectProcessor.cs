namespace Vantor.Battle.Pools;

/// <summary>Hides parts of an effect that is far away from the camera.</summary>
public sealed class EffectProcessor : Component
{
    private const short _allHidden = 2;

    /// <summary>Parts that are visible only from near.</summary>
    public List<Renderer> m_ListA = [];

    /// <summary>Parts that are visible from near and from a medium distance.</summary>
    public List<Renderer> m_ListB = [];

    /// <summary>The current gear, see <see cref="SetGear"/>. It is 2 at first, so the effect's model must start with all parts disabled.</summary>
    private int curGear = _allHidden;

    /// <param name="gear">0 shows all parts, 1 only those of <see cref="m_ListB"/>, 2 none.</param>
    public void SetGear(short gear)
    {
        if (gear == curGear)
        {
            return;
        }
        curGear = gear;
        if (gear is >= 0 and <= _allHidden)
        {
            m_ListA.ForEach(part => part.Enabled = gear == 0);
            m_ListB.ForEach(part => part.Enabled = gear < _allHidden);
        }
    }
}
