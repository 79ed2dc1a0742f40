namespace Vantor.SDK;

/// <summary>What the account screens have in common.</summary>
public static class AccountHelper
{
    /// <summary>Where signing in otherwise would lead, and what it would change. The player can be asked before the scene goes on.</summary>
    /// <param name="profile">What proves the account, for kinds that neither device nor scene can prove.</param>
    /// <param name="user">Who plays.</param>
    /// <returns>The last two say nothing after an error, and the last one nothing where there is no account.</returns>
    public static async Task<(VantorError Error, VantorLoginSceneBase Scene, VantorCheckCandidateResult Result, SwitchOperationType Operation)> SwitchLogin(
        VantorLoginType type, VantorThirdPartyAuthorizationProfile? profile, VantorUserProfile user)
    {
        var scene = VantorUnifromLoginScene.NewLoginScene(type, profile);
        var (error, result) = await scene.CheckCandidate();
        return (error, scene, result, CheckCandidateResult(result.VantorID, type, user));
    }

    /// <param name="account">Where signing in would lead.</param>
    /// <param name="user">Who plays.</param>
    public static SwitchOperationType CheckCandidateResult(string account, VantorLoginType type, VantorUserProfile user) =>
        account != user.VantorID ? SwitchOperationType.DifVantorID
        : type != user.LoginType ? SwitchOperationType.DifLoginType
        : VantorSession.currentSession is { IsSessionExpired: false } ? SwitchOperationType.SameAsCurrent
        : SwitchOperationType.Unknow;

    /// <summary>The binding of this kind that was made last, or null.</summary>
    public static VantorUserBindingProfile? GetBindMessage(VantorUserProfile? profile, VantorLoginType type) =>
        profile?.BindingProfiles?.LastOrDefault(binding => binding.Type == type);

    public static bool IsBind(VantorUserProfile? profile, VantorLoginType type) => GetBindMessage(profile, type) != null;

    public static bool isGuestBindCurrentDevice(VantorUserProfile? profile) =>
        profile?.BindingProfiles?.Any(static binding => binding.Type == VantorLoginType.Guest && binding.Key == UDIDManager.GetUDID()) == true;

    /// <summary>Who loses his device can still come back.</summary>
    public static bool IsSafe(IEnumerable<VantorLoginType> offered, VantorUserProfile? profile) =>
        offered.Any(type => type != VantorLoginType.Guest && IsBind(profile, type));

    /// <summary>The passport account first, the device last, and each of them once.</summary>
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

    public static string BindNickName(VantorI18N texts, VantorUserProfile? profile, VantorLoginType type) =>
        GetBindMessage(profile, type) is { DisplayName: { Length: > 0 } name } ? name : texts.GetString("Account_Has_Bind");
}
