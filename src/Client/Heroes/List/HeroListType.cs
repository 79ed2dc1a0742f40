namespace Vantor.UI.Role;

/// <summary>Whom a list of heroes shows.</summary>
public enum HeroListType
{
    /// <summary>All that there are, the player's own or not.</summary>
    ALL = 0,

    /// <summary>The player's own who guard nothing.</summary>
    NoUser = 1,

    /// <summary>All of the player's own.</summary>
    Owned = 2,
}
