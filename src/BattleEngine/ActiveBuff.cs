namespace Vantor.BattleEngine;

/// <summary>A buff on one unit.</summary>
/// <param name="share">Stands in for the buff's own share where it has none.</param>
/// <param name="healthLimit">It counts only while the unit's health is at or below this share; 0 for always.</param>
internal sealed class ActiveBuff(Buff buff, Unit giver, int share, int healthLimit)
{
    public readonly Buff Buff = buff;
    public readonly Unit Giver = giver;
    public readonly int HealthLimit = healthLimit;
    public readonly int Share = share;

    /// <summary>Milliseconds; below 0 for as long as the unit lives.</summary>
    public int Left { get; set; }

    public int UntilBeat { get; set; } = buff.Arg.heartbeatTime;

    /// <summary>How many of the same lie on each other.</summary>
    public int Layers { get; set; } = 1;

    /// <summary>Never 0, so that a mere state counts as well.</summary>
    public int ShareOf(BuffWork work) => work.Share != 0 ? work.Share : Share != 0 ? Share : 1;
}
