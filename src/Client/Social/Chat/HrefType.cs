namespace Vantor.UI.ChatFriend;

/// <summary>The kinds of links in the chat. A link in a message has this number, or the name PK, Guild or BorderlandMatch.</summary>
public enum HrefType
{
    None = 0,

    /// <summary>A team that looks for players to fight a monster.</summary>
    Team = 1,

    /// <summary>A treasure hunter who looks for a team.</summary>
    TeamTreasure = 2,

    /// <summary>A player who looks for a duel.</summary>
    PK = 3,

    /// <summary>A guild that looks for members.</summary>
    Guild = 4,

    /// <summary>A battle in the borderland that needs more players.</summary>
    BorderlandMatch = 5,
}
