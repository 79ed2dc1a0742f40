namespace Vantor.LocalServices;

/// <summary>A monster that players attack. When it has fallen it comes back some time later.</summary>
internal abstract class Monster(ulong id, int npcId) : MapUnit(id, npcId)
{
    public List<ulong> Attackers { get; } = [];

    /// <summary>Seconds of the clock; 0 while it is there.</summary>
    public long ReturnsAt { get; set; }

    public bool IsThere => ReturnsAt == 0;

    /// <summary>Seconds until it comes back.</summary>
    public abstract int Rest { get; }

    /// <summary>Levels that its army has more than its table says.</summary>
    public virtual int Strength => 0;
}
