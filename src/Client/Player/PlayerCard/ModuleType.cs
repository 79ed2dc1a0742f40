namespace Vantor.UI.SimplePlayerInfo;

/// <summary>Where a player's card was opened. This decides what the card offers.</summary>
public enum ModuleType
{
    Common = 0,

    /// <summary>The card has a button to report the player.</summary>
    Chat = 1,

    Friend = 2,
    Guild = 3,
    World = 4,
    GuildBoss = 5,

    /// <summary>The card allows neither a chat nor a visit.</summary>
    Rank = 6,
}
