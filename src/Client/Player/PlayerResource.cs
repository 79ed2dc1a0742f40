namespace Vantor.Sys.Player;

/// <summary>The player's resources, as last sent by the server. Resources that were never sent count as 0.</summary>
public sealed partial class PlayerResource
{
    public Dictionary<ResourceType, uint> ResourceDic { get; } = [];

    public uint Gold { get => this[ResourceType.RT_Gold]; set => this[ResourceType.RT_Gold] = value; }

    public uint Gemstone { get => this[ResourceType.RT_Gem]; set => this[ResourceType.RT_Gem] = value; }

    public uint Crystal { get => this[ResourceType.RT_Crystal]; set => this[ResourceType.RT_Crystal] = value; }

    /// <summary>Experience for the levels of heroes.</summary>
    public uint Exp { get => this[ResourceType.RT_Exp]; set => this[ResourceType.RT_Exp] = value; }

    /// <summary>Merit, which the player earns and spends in the guild.</summary>
    public uint GuildContribution { get => this[ResourceType.RT_GuildContribution]; set => this[ResourceType.RT_GuildContribution] = value; }

    /// <summary>Points from today's quests, which open reward boxes.</summary>
    public uint DailyRank { get => this[ResourceType.RT_DailyRank]; set => this[ResourceType.RT_DailyRank] = value; }

    /// <summary>Experience for the player's level.</summary>
    public uint AccountExp { get => this[ResourceType.RT_AccountExp]; set => this[ResourceType.RT_AccountExp] = value; }

    /// <summary>Points from this week's quests, which open reward boxes.</summary>
    public uint WeeklyRank { get => this[ResourceType.RT_WeeklyRank]; set => this[ResourceType.RT_WeeklyRank] = value; }

    public uint this[ResourceType type]
    {
        get => ResourceDic.GetValueOrDefault(type);
        set => ResourceDic[type] = value;
    }
}
