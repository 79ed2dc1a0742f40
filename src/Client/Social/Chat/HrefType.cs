namespace Vantor.UI.ChatFriend;

/// <summary>What a link in the chat leads to. The numbers, and some of the names, stand in messages.</summary>
public enum HrefType
{
    None = 0,

    /// <summary>A team that wants to fight a monster.</summary>
    Team = 1,

    /// <summary>A team that looks for treasure.</summary>
    TeamTreasure = 2,

    /// <summary>Someone who wants to be fought.</summary>
    PK = 3,

    /// <summary>A guild that looks for members.</summary>
    Guild = 4,

    /// <summary>Someone who looks for company in the borderland.</summary>
    BorderlandMatch = 5,
}
