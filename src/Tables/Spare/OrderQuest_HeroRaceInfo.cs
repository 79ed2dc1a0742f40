namespace Vantor.Data.Scheme.Info;

/// <summary>How many heroes of a race a bounty asks for. No table holds it yet.</summary>
public sealed class OrderQuest_HeroRaceInfo
{
    public short Race;
    public short Num;
}
