namespace Vantor.UI.WorldMap;

/// <summary>The kinds of buttons in the menus of units. Each kind has its own icon.</summary>
public enum WorldBtnType
{
    /// <summary>Not used.</summary>
    Collect = 0,

    /// <summary>Opens the shop of an NPC.</summary>
    Buy = 1,
    Conversation = 2,

    /// <summary>Shows a sticker above the player's own island.</summary>
    Expression = 3,
    Attack = 4,

    /// <summary>Shows details about the unit or, for a besieged NPC, about the monster siege.</summary>
    View = 5,

    /// <summary>Digs for a treasure.</summary>
    Open = 6,

    /// <summary>Leads to battles for strongholds, which can't be played yet.</summary>
    Mission = 7,

    /// <summary>Ends what another button of the menu has started, such as an attack.</summary>
    Cancel = 8,

    /// <summary>Not used.</summary>
    Friend = 9,

    /// <summary>Invites other players to a team against a monster.</summary>
    Team = 10,

    /// <summary>Enters the feature to which an NPC leads.</summary>
    Enter = 11,

    /// <summary>Lets other players challenge the player to duels.</summary>
    PK = 12,

    /// <summary>Searches for opponents in the borderland.</summary>
    Match = 13,
}
