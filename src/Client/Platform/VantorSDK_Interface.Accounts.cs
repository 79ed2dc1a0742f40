using Vantor.SDK;

namespace Vantor.Sys;

/// <content>
/// Linking the account to another login, switching accounts, and signing in again after a failed login or an ended session.
/// <see cref="IVantorSDKHelp_Callback"/> explains the numbers in the callbacks.
/// </content>
public sealed partial class VantorSDK_Interface
{
    public GuestBindState GetGuestBindState() => _VantorSDKHelper?.GuestBindState ?? GuestBindState.NONE;

    /// <summary>Returns how the player was signed in when <see cref="RequestBindStatus"/> last loaded the account.</summary>
    public VantorLoginType GetLoginType() => _VantorSDKHelper?.LoginType ?? VantorLoginType.None;

    /// <summary>Returns how the player last signed in, which began the current session; None without a session.</summary>
    public VantorLoginType GetLastLoginType() => VantorSession.currentSession?.LoginType ?? VantorLoginType.None;

    public void RequestBindStatus() => _VantorSDKHelper?.RequestBindStatus();

    public void BindByVantorAccount() => _VantorSDKHelper?.BindByVantorAccount();

    public void SwitchLoginByVantorAccount() => _VantorSDKHelper?.SwitchLoginByVantorAccount();

    public void SwitchLoginByGuest() => _VantorSDKHelper?.SwitchLoginByGuest();

    /// <summary>Signs in again as this device's guest, after a failed login or an ended session.</summary>
    public void CheckCandidateByGuest() => _VantorSDKHelper?.CheckCandidate(VantorLoginType.Guest);

    /// <summary>Signs in again with an account of the publisher, after a failed login or an ended session.</summary>
    public void CheckCandidateByVantorAccount() => _VantorSDKHelper?.CheckCandidate(VantorLoginType.VantorAccount);

    void IVantorSDKHelp_Callback.UserBindVantorStatusCallback(bool Status, string? Name)
    {
        Log.Info($"UserBindVantorStatusCallback {Name}");
        Post(SysMessageTypes.SMT_PLATE_BindStatus_Vantor, Status ? 1 : 0, Name);
    }

    void IVantorSDKHelp_Callback.UserBindFBStatusCallback(bool Status, string? Name) => Post(SysMessageTypes.SMT_PLATE_BindStatus_FB, Status ? 1 : 0, Name);

    void IVantorSDKHelp_Callback.UserBindStatusUnknown(string code) => Post(SysMessageTypes.SMT_PLATE_BindStatus_Vantor, -1, code);

    void IVantorSDKHelp_Callback.BindVantorCallback(int Status) => Post(SysMessageTypes.SMT_PLATE_BindVantor_Callback, Status);

    void IVantorSDKHelp_Callback.SwitchVantorCallback(int Status) => Post(SysMessageTypes.SMT_PLATE_SwitchVantor_Callback, Status);

    // "Device" means this device's guest account.
    void IVantorSDKHelp_Callback.SwitchDeviceCallback(int Status) => Post(SysMessageTypes.SMT_PLATE_SwitchDevice_Callback, Status);

    void IVantorSDKHelp_Callback.ReloginCallback(int Status, string code) => Post(SysMessageTypes.SMT_PLATE_Relogin_Callback, Status, code);
}
