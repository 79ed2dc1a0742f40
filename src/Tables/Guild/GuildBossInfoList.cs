namespace Vantor.Data.Scheme.Info;

/// <summary>Guild bosses: attempts, costs, times and the rewards for damage.</summary>
[Table("guildboss.txt")]
public sealed class GuildBossInfoList
{
    public Dictionary<int, GuildBossInfo> _List;
}

public sealed class GuildBossInfo
{
    [RowId] public int ListId;
    [RowOf(typeof(HeroInfoList))] public int BossId;
    /// <summary>Free challenges.</summary>
    public short Challenge;
    /// <summary>Paid challenges.</summary>
    public short PayChallenge;
    public short PayCost;
    public short AddCost;
    public int Icon;
    public short Lv;
    [TextId] public int Name;
    /// <summary>Guild money that calls the boss.</summary>
    public int OpenCost;
    public int MaxDamage;
    public int BossTime;
    public int RebornTime;
    public int Mail;
    /// <summary>By the damage that earns it.</summary>
    public Dictionary<uint, QuestRewardList> DamageReward;
}
