namespace Vantor.UI.SimplePlayerInfo;

/// <summary>Where a player's card was opened: it offers what makes sense there.</summary>
public enum ModuleType
{
    Common = 0,

    /// <summary>The player can be reported.</summary>
    Chat = 1,

    Friend = 2,
    Guild = 3,
    World = 4,
    GuildBoss = 5,

    /// <summary>Only to look at: no chat, no visit.</summary>
    Rank = 6,
}
