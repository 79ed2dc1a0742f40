namespace Vantor.UI.Team;

/// <summary>The kinds of buttons for a team and its members.</summary>
public enum TeamBtnType
{
    /// <summary>Shows the players who want to join.</summary>
    Application = 0,

    /// <summary>Makes the member captain.</summary>
    Transfer = 1,

    /// <summary>Removes the member from the team.</summary>
    Kicking = 2,
    Exit = 3,

    /// <summary>Lets the player follow the captain.</summary>
    Following = 4,

    /// <summary>Asks the member to follow the captain.</summary>
    InviteFollow = 5,

    /// <summary>Lets the player stop following the captain.</summary>
    UnFollowing = 6,

    /// <summary>Shows the invitations to other teams.</summary>
    View = 7,

    /// <summary>Opens the member's player card.</summary>
    More = 8,
}
