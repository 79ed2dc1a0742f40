namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the guild bosses: challenges, costs, times, and rewards for damage.</summary>
[Table("guildboss.txt")]
public sealed class GuildBossInfoList
{
    /// <summary>Keyed by <see cref="GuildBossInfo.ListId"/>.</summary>
    public Dictionary<int, GuildBossInfo> _List;
}

/// <summary>A boss that guilds can fight.</summary>
public sealed class GuildBossInfo
{
    /// <summary>Number of the boss, starting at 1. Messages of the server call it BossId.</summary>
    [RowId] public int ListId;
    /// <summary>Id of the boss in <see cref="HeroInfoList"/>.</summary>
    [RowOf(typeof(HeroInfoList))] public int BossId;
    /// <summary>Number of free challenges that each member has while the boss is awake.</summary>
    public short Challenge;
    /// <summary>Number of additional challenges that a member can buy. The game doesn't sell them yet.</summary>
    public short PayChallenge;
    /// <summary>Price of the first additional challenge, in gems.</summary>
    [Unread] public short PayCost;
    /// <summary>Gems by which the price rises with each further challenge.</summary>
    [Unread] public short AddCost;
    public int Icon;
    /// <summary>The boss's level.</summary>
    public short Lv;
    /// <summary>Text id of the boss's name.</summary>
    [TextId] public int Name;
    /// <summary>Price for waking the boss, paid from the guild's funds.</summary>
    public int OpenCost;
    /// <summary>The damage that defeats the boss.</summary>
    public int MaxDamage;
    /// <summary>Seconds for which the boss can be attacked.</summary>
    public int BossTime;
    /// <summary>Seconds after <see cref="BossTime"/> until the guild can wake a boss again.</summary>
    public int RebornTime;
    [Unread] public int Mail;
    /// <summary>Rewards for the guild's damage, keyed by the damage required.</summary>
    public Dictionary<uint, QuestRewardList> DamageReward;
}
