namespace Vantor.SDK;

/// <summary>What the account screens have in common.</summary>
public static class AccountHelper
{
    /// <param name="account">Where signing in would lead.</param>
    public static SwitchOperationType CheckCandidateResult(string account, VantorLoginType type) => VantorSession.currentSession switch
    {
        { } session when session.VantorID == account && session.LoginType != type => SwitchOperationType.DifLoginType,
        { } session when session.VantorID == account => session.IsSessionExpired ? SwitchOperationType.Unknow : SwitchOperationType.SameAsCurrent,
        _ => SwitchOperationType.DifVantorID,
    };

    /// <summary>The binding of this kind that was made last, or null.</summary>
    public static VantorUserBindingProfile? GetBindMessage(VantorUserProfile? profile, VantorLoginType type) =>
        profile?.BindingProfiles.LastOrDefault(binding => binding.Type == type);

    public static bool IsBind(VantorUserProfile? profile, VantorLoginType type) => GetBindMessage(profile, type) != null;

    public static bool isGuestBindCurrentDevice(VantorUserProfile? profile) =>
        profile != null && profile.BindingProfiles.Any(static binding => binding.Type == VantorLoginType.Guest && binding.Key == UDIDManager.GetUDID());

    /// <summary>Who loses his device can still come back.</summary>
    public static bool IsSafe(IEnumerable<VantorLoginType> offered, VantorUserProfile? profile) =>
        offered.Any(type => type != VantorLoginType.Guest && IsBind(profile, type));

    /// <summary>The passport account first, the device last.</summary>
    public static IEnumerable<VantorLoginType> LoginListOrder(IEnumerable<VantorLoginType> offered) =>
        offered.OrderBy(static type => type switch { VantorLoginType.VantorAccount => 0, VantorLoginType.Guest => 2, _ => 1 });

    public static string LoginTypeName(VantorI18N texts, VantorLoginType type) => type switch
    {
        VantorLoginType.Guest => texts.GetString("Account_Device"),
        VantorLoginType.GooglePlus => texts.GetString("Account_Google"),
        VantorLoginType.GameCenter => texts.GetString("Account_GameCenter"),
        VantorLoginType.Facebook => texts.GetString("Account_Facebook"),
        VantorLoginType.VantorAccount => texts.GetString("Account_VantorAccount"),
        VantorLoginType.Apple => texts.GetString("Account_AppleId"),
        VantorLoginType.Wechat => "微信",
        _ => type.ToString(),
    };

    public static string BindNickName(VantorI18N texts, VantorUserProfile? profile, VantorLoginType type) =>
        GetBindMessage(profile, type) is { DisplayName: { Length: > 0 } name } ? name : texts.GetString("Account_Has_Bind");
}
