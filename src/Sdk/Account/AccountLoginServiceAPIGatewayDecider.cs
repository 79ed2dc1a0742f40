namespace Vantor.SDK;

/// <summary>The request paths of <see cref="AccountLoginService"/>, and the listeners ("result processors") that read the answers.</summary>
internal static class AccountLoginServiceAPIGatewayDecider
{
    public const string LoginAsGuestPath = "/ums/member/access_token/guest";
    public const string LoginWithThirdPartyAccountPath = "/ums/member/access_token/platform";
    public const string CreateAndLoginWithDevicePath = "/ums/member/guest";
    public const string CreateAndLoginWithThirdPartyAuthorizationPath = "/ums/member/platform";

    public static ServiceBaseListener<VantorSession> LoginAsGuestResultProcessor() => NewLoginListener(ErrorCodeMaps.GUEST_LOGIN_CODE_MAP, firstErrorCode: 110201);

    public static ServiceBaseListener<VantorSession> LoginWithThirdPartyAccountResultProcessor() => NewLoginListener(ErrorCodeMaps.THIRD_PARTY_ACCOUNT_LOGIN_CODE_MAP, firstErrorCode: 110401);

    public static ServiceBaseListener<VantorSession> CreateAndLoginWithDeviceResultProcessor() => NewLoginListener(ErrorCodeMaps.CREATE_AND_LOGIN_WITH_DEVICE_CODE_MAP, firstErrorCode: 110901);

    public static ServiceBaseListener<VantorSession> CreateAndLoginWithThirdPartyAuthorizationResultProcessor() => NewLoginListener(ErrorCodeMaps.CREATE_AND_LOGIN_WITH_THIRDPARTY_CODE_MAP, firstErrorCode: 111201);

    /// <summary>Creates the listener for the answer to a login. It starts a new session, unless the player has signed in another way in the meantime.</summary>
    /// <param name="codeMap">This login's error codes for an unreachable service and for an unexpected HTTP status, see <see cref="ErrorCodeMaps"/>.</param>
    /// <param name="firstErrorCode">This login's error code for unknown failures. The numbers after it stand for known failures.</param>
    private static ServiceBaseListener<VantorSession> NewLoginListener(IReadOnlyDictionary<string, string> codeMap, int firstErrorCode)
    {
        var before = VantorSession.currentSession;
        return new("AccountLoginServiceDecider", codeMap, firstErrorCode, answer => VantorSession.currentSession == before
            ? VantorSession.CreateFromJsonObjectAndUpdateCurrentSession(answer)
            : throw new OperationCanceledException());
    }
}
