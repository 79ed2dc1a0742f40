namespace Vantor.SDK;

/// <summary>The way to sign in as a guest, for which only the device is needed.</summary>
public sealed class VantorGuestLoginScene : VantorLoginSceneBase
{
    /// <summary>Finds the device's account. The result is only valid without an error.</summary>
    public override Task<(VantorError Error, VantorCheckCandidateResult Result)> CheckCandidate() => Check(VantorLogin.CheckDeviceHasBind());

    public override Task<(VantorError Error, VantorSession? Session)> Login() => VantorCommonLoadingDialog.While(VantorLogin.LoginAsGuest());

    public override Task<(VantorError Error, VantorSession? Session)> CreateAndLogin() => VantorCommonLoadingDialog.While(VantorLogin.CreateAndLoginWithDevice());
}
