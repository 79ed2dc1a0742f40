using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The request paths of <see cref="SessionService"/>, and the listeners ("result processors") that read the answers.</summary>
internal static class SessionServiceAPIGatewayDecider
{
    public const string RequestSSOTokenPath = "/ums/member/sso_token";
    /// <summary>Path for verifying an access key, which the service calls an access token.</summary>
    public const string RequestVerifyAccessKeyPath = "/ums/member/access_token/get";
    public const string RequestBindingProfilePath = "/ums/member/binding";
    public const string BindToThirdPartyAccountPath = "/ums/member/binding/with_platform";

    private const string _tag = "SessionServiceDecider";

    /// <summary>Error code of the service: the third-party account is already linked to another account.</summary>
    private const int _alreadyBoundCode = 12204;

    public static readonly ServiceBaseListener<(string? Text, long Expires)> RequestSSOTokenResultProcessor =
        new(_tag, ErrorCodeMaps.REQUEST_SSOTOKEN_CODE_MAP, firstErrorCode: 115101, static answer => ((string?)answer["data"]!["sso_token"], (long)answer["data"]!["expires_at"]!));

    public static readonly ServiceBaseListener<string> RequestVerifyAccessKeyResultProcessor =
        new(_tag, ErrorCodeMaps.REQUEST_VERIFY_ACCESSTOKEN_CODE_MAP, firstErrorCode: 111901, static answer => $"{answer["data"]}");

    public static readonly ServiceBaseListener<List<string>> RequestBindingProfileResultProcessor =
        new(_tag, ErrorCodeMaps.REQUEST_BINDING_PROFILE_CODE_MAP, firstErrorCode: 111501, static answer => [.. ((JsonArray?)answer["data"] ?? []).Select(static entry => $"{entry}")]);

    /// <summary>
    /// Handles the answer to linking a third-party account. Usually, the result is "0" and the new link. If the third-party account is
    /// already linked to another account, the result is the id of the other account, and null.
    /// </summary>
    public static readonly ServiceBaseListener<(string? VantorID, VantorUserBindingProfile? Binding)> BindToThirdPartyAccountResultProcessor =
        new(_tag, ErrorCodeMaps.BIND_THIRDPARTY_ACCOUNT_CODE_MAP, firstErrorCode: 111406, static answer => (int)answer["error"]!["code"]! == _alreadyBoundCode
            ? ($"{answer["data"]!["bound_vantorid"]}", null)
            : ("0", VantorUserBindingProfile.Create(answer)))
        { RefusalCodeWithResult = _alreadyBoundCode }; // the id is read although the service has refused
}
