namespace Vantor.Data.Scheme.Info;

/// <summary>One step of the daily or weekly reward track.</summary>
public sealed class QuestDailyReward
{
    /// <summary>Its bit in the mask of rewards already taken.</summary>
    public byte Id;
    /// <summary>The points at which it is given.</summary>
    public int Rank;
    public List<QuestReward> Reward;
}
