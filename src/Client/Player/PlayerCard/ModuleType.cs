namespace Vantor.UI.SimplePlayerInfo;

/// <summary>Where a player card was opened. This decides what the card offers.</summary>
public enum ModuleType
{
    /// <summary>Any place that isn't listed below.</summary>
    Common = 0,

    /// <summary>The card has a button to report the player.</summary>
    Chat = 1,

    Friend = 2,

    /// <summary>The card lets officers and leaders of the guild manage the member.</summary>
    Guild = 3,

    /// <summary>The card has a button to form a team with the player.</summary>
    World = 4,

    /// <summary>The map of the guild boss. The card has no button for teams.</summary>
    GuildBoss = 5,

    /// <summary>The newcomer ranking that opens from the expedition. The card allows neither a chat nor a visit.</summary>
    Rank = 6,
}
