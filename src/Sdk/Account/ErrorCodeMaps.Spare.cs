namespace Vantor.SDK;

/// <content>These members are ready for use, but nothing calls them yet.</content>
internal static partial class ErrorCodeMaps
{
    // Each number is the operation's error code for an unreachable service. The code for an unexpected HTTP status is higher by 1.
    public static readonly IReadOnlyDictionary<string, string> AUTO_BIND_THIRDPARTY_ACCOUNT_CODE_MAP = Map(115302);
    public static readonly IReadOnlyDictionary<string, string> BIND_MOBILE_PHONENUMBER_CODE_MAP = Map(111402);
    public static readonly IReadOnlyDictionary<string, string> EMAIL_BIND_WITH_PASSWORD_CODE_MAP = Map(111606);
    public static readonly IReadOnlyDictionary<string, string> EMAIL_BIND_WITH_VERIFICATIONCODE_CODE_MAP = Map(111611);
    public static readonly IReadOnlyDictionary<string, string> MOBILE_PHONE_NUMBER_LOGIN_CODE_MAP = Map(111102);
    public static readonly IReadOnlyDictionary<string, string> EMAIL_LOGIN_CODE_MAP = Map(111002);
    public static readonly IReadOnlyDictionary<string, string> CREATE_AND_LOGIN_WITH_EMAIL_CODE_MAP = Map(110802);
    // How this operation differs from the previous one isn't known.
    public static readonly IReadOnlyDictionary<string, string> CREATE_AND_LOGIN_WITH_NEW_EMAIL_CODE_MAP = Map(110702);
    public static readonly IReadOnlyDictionary<string, string> CHECK_EMAIL_BIND_STATE_CODE_MAP = Map(110302);
    public static readonly IReadOnlyDictionary<string, string> CHECK_ALLOW_CHANGE_MOBILE_PHONENUMBER_BIND_STATE_CODE_MAP = Map(113302);
    public static readonly IReadOnlyDictionary<string, string> CHECK_MOBILE_PHONENUMBER_BIND_STATE_CODE_MAP = Map(111602);
    public static readonly IReadOnlyDictionary<string, string> REQUEST_ACCOUNT_INFO_CODE_MAP = Map(112102);
    public static readonly IReadOnlyDictionary<string, string> CHANGE_PHONENUM_STEP_CURRENT_CODE_MAP = Map(112202);
    public static readonly IReadOnlyDictionary<string, string> CHANGE_PHONENUM_STEP_CONFIRM_CODE_MAP = Map(112302);
    public static readonly IReadOnlyDictionary<string, string> SEND_EMAIL_VERIFICATIONCODE_BINDING_CODE_MAP = Map(112402);
    public static readonly IReadOnlyDictionary<string, string> SEND_EMAIL_VERIFICATIONCODE_CREATING_CODE_MAP = Map(112502);
    public static readonly IReadOnlyDictionary<string, string> SEND_MOBILEPHONENUMBER_VERIFICATIONCODE_LOGIN_CODE_MAP = Map(112602);
    public static readonly IReadOnlyDictionary<string, string> SEND_MOBILEPHONENUMBER_VERIFICATIONCODE_BINDING_CODE_MAP = Map(112702);
    public static readonly IReadOnlyDictionary<string, string> SEND_MOBILEPHONENUMBER_VERIFICATIONCODE_CHANGEING_CURRENT_CODE_MAP = Map(112802);
    public static readonly IReadOnlyDictionary<string, string> SEND_MOBILEPHONENUMBER_VERIFICATIONCODE_CHANGEING_CONFIRM_CODE_MAP = Map(112902);
    public static readonly IReadOnlyDictionary<string, string> MODIFY_EMAIL_PASSWORD_CODE_MAP = Map(113002);
    public static readonly IReadOnlyDictionary<string, string> RESET_EMAIL_PASSWORD_CODE_MAP = Map(113102);
    public static readonly IReadOnlyDictionary<string, string> SEND_EMAIL_VERIFICATIONCODE_RESET_CODE_MAP = Map(113202);
}
