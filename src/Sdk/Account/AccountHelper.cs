namespace Vantor.SDK;

/// <summary>Shared functions of the account panels.</summary>
public static class AccountHelper
{
    /// <summary>
    /// Prepares a switch to another account. To complete the switch, call Login on the returned Scene. After an error, ignore Result and Operation.
    /// If the account doesn't exist, ignore Operation.
    /// </summary>
    /// <param name="profile">Credentials of a third-party account. Not used for the device, for Apple, or for an account of the publisher.</param>
    /// <param name="user">Profile of the current player.</param>
    /// <param name="isForAudting">Whether the player is a reviewer of an app store; null to use the configuration.</param>
    public static async Task<(VantorError Error, VantorLoginSceneBase Scene, VantorCheckCandidateResult Result, SwitchOperationType Operation)> SwitchLogin(
        VantorLoginType type, VantorThirdPartyAuthorizationProfile? profile, VantorUserProfile user, bool? isForAudting = null)
    {
        var signIn = VantorUnifromLoginScene.NewLoginScene(type, profile, isForAudting);
        var (error, result) = await signIn.CheckCandidate();
        return (error, signIn, result, CheckCandidateResult(result.VantorID, type, user));
    }

    /// <summary>Returns what would change if the player signed in to this account with this type of login.</summary>
    /// <param name="account">Id of the account to which the sign-in leads.</param>
    /// <param name="user">Profile of the current player.</param>
    public static SwitchOperationType CheckCandidateResult(string account, VantorLoginType type, VantorUserProfile user)
    {
        if (account != user.VantorID)
        {
            return SwitchOperationType.DifVantorID;
        }
        if (type != user.LoginType)
        {
            return SwitchOperationType.DifLoginType;
        }
        return VantorSession.currentSession is { IsSessionExpired: false } ? SwitchOperationType.SameAsCurrent : SwitchOperationType.Unknow; // Unknow: the session has expired
    }

    /// <summary>Returns the last linked login of this type; null if there is none.</summary>
    public static VantorUserBindingProfile? GetBindMessage(VantorUserProfile? profile, VantorLoginType type) =>
        profile?.BindingProfiles?.LastOrDefault(binding => binding.Type == type);

    /// <summary>Whether a login of this type is linked to the account.</summary>
    public static bool IsBind(VantorUserProfile? profile, VantorLoginType type) => GetBindMessage(profile, type) != null;

    /// <summary>Whether this device is linked to the account.</summary>
    public static bool isGuestBindCurrentDevice(VantorUserProfile? profile) =>
        profile?.BindingProfiles?.Any(static binding => binding.Type == VantorLoginType.Guest && binding.Key == UDIDManager.GetUDID()) == true;

    /// <summary>Whether the player can still sign in after losing the device, because the account is linked to something else.</summary>
    /// <param name="offered">The login types that the game offers.</param>
    public static bool IsSafe(IEnumerable<VantorLoginType> offered, VantorUserProfile? profile) =>
        offered.Any(type => type != VantorLoginType.Guest && IsBind(profile, type));

    /// <summary>Sorts login types for display: the account of the publisher first, the device last. Both are listed only once.</summary>
    public static IReadOnlyList<VantorLoginType> LoginListOrder(IReadOnlyList<VantorLoginType> offered) =>
    [
        .. offered.Where(static type => type == VantorLoginType.VantorAccount).Take(1),
        .. offered.Where(static type => type is not (VantorLoginType.VantorAccount or VantorLoginType.Guest)),
        .. offered.Where(static type => type == VantorLoginType.Guest).Take(1),
    ];

    public static string LoginTypeName(VantorI18N texts, VantorLoginType type) => type switch
    {
        VantorLoginType.Guest => texts.GetString("Account_Device"),
        VantorLoginType.GooglePlus => texts.GetString("Account_Google"),
        VantorLoginType.GameCenter => texts.GetString("Account_GameCenter"),
        VantorLoginType.Facebook => texts.GetString("Account_Facebook"),
        VantorLoginType.VantorAccount => texts.GetString("Account_VantorAccount"),
        VantorLoginType.Apple => texts.GetString("Account_AppleId"),
        VantorLoginType.Wechat => "微信",
        _ => Enum.IsDefined(type) ? type.ToString() : "UNKNOW",
    };

    /// <summary>Returns the name of the linked login for display; "Linked" in the player's language if it has none.</summary>
    public static string BindNickName(VantorI18N texts, VantorUserProfile? profile, VantorLoginType type) =>
        GetBindMessage(profile, type) is { DisplayName: { Length: > 0 } name } ? name : texts.GetString("Account_Has_Bind");
}
