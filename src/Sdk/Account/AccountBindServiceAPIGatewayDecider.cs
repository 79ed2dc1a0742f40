using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The request paths of <see cref="AccountBindService"/>, and the listeners ("result processors") that read the answers.</summary>
internal static class AccountBindServiceAPIGatewayDecider
{
    public const string CheckDeviceHasBindPath = "/ums/member/binding/guest";
    public const string CheckThirdPartyAccountHasBindPath = "/ums/member/binding/platform";

    private const string _tag = "AccountBindServiceDecider";

    // firstErrorCode is the error code for unknown failures. The numbers after it stand for known failures.
    public static readonly ServiceBaseListener<string> CheckDeviceHasBindResultProcessor = new(_tag, ErrorCodeMaps.CHECK_DEVICE_BIND_STATE_CODE_MAP, firstErrorCode: 110601, ReadAccount);

    public static readonly ServiceBaseListener<string> CheckThirdPartyAccountHasBindProcessor = new(_tag, ErrorCodeMaps.CHECK_THIRDPARTY_ACCOUNT_BIND_STATE_CODE_MAP, firstErrorCode: 110501, ReadAccount);

    /// <summary>Returns the id of the account; "0" if there is none, and empty if the answer doesn't contain it.</summary>
    private static string ReadAccount(JsonObject answer) => answer["data"]!.Member("vantorid")?.ToString() ?? "";
}
