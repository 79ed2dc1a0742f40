namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the guild bosses: attempts, costs, times, and rewards for damage.</summary>
[Table("guildboss.txt")]
public sealed class GuildBossInfoList
{
    public Dictionary<int, GuildBossInfo> _List;
}

public sealed class GuildBossInfo
{
    [RowId] public int ListId;
    [RowOf(typeof(HeroInfoList))] public int BossId;
    /// <summary>Number of free challenges per member.</summary>
    public short Challenge;
    /// <summary>Number of additional challenges that a member has to pay for.</summary>
    public short PayChallenge;
    public short PayCost;
    public short AddCost;
    public int Icon;
    public short Lv;
    [TextId] public int Name;
    /// <summary>Price for calling the boss, in guild money.</summary>
    public int OpenCost;
    public int MaxDamage;
    public int BossTime;
    public int RebornTime;
    public int Mail;
    /// <summary>Rewards for the guild's damage, keyed by the damage required.</summary>
    public Dictionary<uint, QuestRewardList> DamageReward;
}
