namespace Vantor.SDK;

/// <summary>Signs the player in with the device.</summary>
public sealed class VantorGuestLoginScene : VantorLoginSceneBase
{
    public override Task<(VantorError Error, VantorCheckCandidateResult Result)> CheckCandidate() => Check(VantorLogin.CheckDeviceHasBind());

    public override Task<(VantorError Error, VantorSession? Session)> Login() => VantorCommonLoadingDialog.While(VantorLogin.LoginAsGuest());

    public override Task<(VantorError Error, VantorSession? Session)> CreateAndLogin() => VantorCommonLoadingDialog.While(VantorLogin.CreateAndLoginWithDevice());
}
