namespace Vantor.SDK;

/// <summary>
/// Dictionaries that translate general error codes of web requests, such as <see cref="VantorError.NoConnection"/>, into the codes of an account
/// operation.
/// </summary>
internal static partial class ErrorCodeMaps
{
    /// <summary>For the request that lists the logins linked to an account.</summary>
    public static readonly IReadOnlyDictionary<string, string> REQUEST_BINDING_PROFILE_CODE_MAP = Map(111502);
    public static readonly IReadOnlyDictionary<string, string> BIND_THIRDPARTY_ACCOUNT_CODE_MAP = Map(111407);
    public static readonly IReadOnlyDictionary<string, string> GUEST_LOGIN_CODE_MAP = Map(110202);
    public static readonly IReadOnlyDictionary<string, string> THIRD_PARTY_ACCOUNT_LOGIN_CODE_MAP = Map(110402);
    public static readonly IReadOnlyDictionary<string, string> CREATE_AND_LOGIN_WITH_DEVICE_CODE_MAP = Map(110902);
    public static readonly IReadOnlyDictionary<string, string> CREATE_AND_LOGIN_WITH_THIRDPARTY_CODE_MAP = Map(111202);
    public static readonly IReadOnlyDictionary<string, string> CHECK_DEVICE_BIND_STATE_CODE_MAP = Map(110602);
    public static readonly IReadOnlyDictionary<string, string> CHECK_THIRDPARTY_ACCOUNT_BIND_STATE_CODE_MAP = Map(110502);
    public static readonly IReadOnlyDictionary<string, string> REQUEST_VERIFY_ACCESSTOKEN_CODE_MAP = Map(111902);
    public static readonly IReadOnlyDictionary<string, string> REQUEST_SSOTOKEN_CODE_MAP = Map(115102);

    private static Dictionary<string, string> Map(int unreachableCode) => new()
    {
        [VantorError.NoAddress] = $"{unreachableCode}",
        [VantorError.NoConnection] = $"{unreachableCode}",
        [VantorError.UnexpectedStatus] = $"{unreachableCode + 1}",
    };
}
