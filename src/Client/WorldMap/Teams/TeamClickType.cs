namespace Vantor.UI.Team;

/// <summary>Who clicks whom in a team. "Following" and "UnFollowing" say whether the clicked player follows the captain.</summary>
public enum TeamClickType
{
    CaptainClickSelf = 0,

    /// <summary>The clicked member follows the captain.</summary>
    CaptainClickMember = 1,
    CaptainClickMember_UnFollowing = 2,
    MemberClickSelf_UnFollowing = 3,
    MemberClickOther_UnFollowing = 4,
    MemberClickSelf_Following = 5,
    MemberClickOther_Following = 6,
}
