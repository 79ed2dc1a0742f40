namespace Vantor.UI.ChatFriend;

/// <summary>The kinds of links in the chat. A message contains the kind as a number.</summary>
public enum HrefType
{
    None = 0,

    /// <summary>A team that looks for players to fight a monster.</summary>
    Team = 1,

    /// <summary>A treasure hunter who looks for team members.</summary>
    TeamTreasure = 2,

    /// <summary>A player who looks for a duel.</summary>
    PK = 3,

    /// <summary>A guild that looks for members.</summary>
    Guild = 4,

    /// <summary>A player who searches for opponents in the borderland.</summary>
    BorderlandMatch = 5,
}
