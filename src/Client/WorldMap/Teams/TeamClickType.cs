namespace Vantor.UI.Team;

/// <summary>Who touches whom in a team.</summary>
public enum TeamClickType
{
    CaptainClickSelf = 0,

    /// <summary>Who follows him.</summary>
    CaptainClickMember = 1,
    CaptainClickMember_UnFollowing = 2,
    MemberClickSelf_UnFollowing = 3,
    MemberClickOther_UnFollowing = 4,
    MemberClickSelf_Following = 5,
    MemberClickOther_Following = 6,
}
