namespace Vantor.UI.Role;

/// <summary>The heroes that a list shows.</summary>
public enum HeroListType
{
    /// <summary>All heroes of the game, whether the player has them or not.</summary>
    ALL = 0,

    /// <summary>The player's heroes that don't guard a building.</summary>
    NoUser = 1,

    /// <summary>All heroes of the player.</summary>
    Owned = 2,
}
