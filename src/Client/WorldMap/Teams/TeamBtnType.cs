namespace Vantor.UI.Team;

/// <summary>What can be done with a member of the team.</summary>
public enum TeamBtnType
{
    /// <summary>Shows who wants to join.</summary>
    Application = 0,

    /// <summary>Makes him captain.</summary>
    Transfer = 1,

    /// <summary>Removes him.</summary>
    Kicking = 2,
    Exit = 3,
    Following = 4,

    /// <summary>Asks him to follow.</summary>
    InviteFollow = 5,
    UnFollowing = 6,

    /// <summary>Looks where he is.</summary>
    View = 7,

    /// <summary>Shows his card.</summary>
    More = 8,
}
