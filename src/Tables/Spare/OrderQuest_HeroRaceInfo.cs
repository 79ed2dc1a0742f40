namespace Vantor.Data.Scheme.Info;

/// <summary>The number of heroes of one race that a kingdom order, a kind of quest, requires. No table contains it yet.</summary>
public sealed class OrderQuest_HeroRaceInfo
{
    public short Race;
    public short Num;
}
