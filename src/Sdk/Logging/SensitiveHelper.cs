using System.Text.RegularExpressions;

namespace Vantor.SDK;

/// <summary>Masks everything in a text that only the player and the publisher may know: keys, tokens, ids and e-mail addresses.</summary>
public static partial class SensitiveHelper
{
    private const string _mask = "******";

    public static string Process(string text) => Keys().Replace(Named().Replace(text, "$1$2$3" + _mask), _mask);

    /// <summary>Matches access keys and device ids: any 32 hexadecimal digits.</summary>
    [GeneratedRegex("[0-9a-fA-F]{32}")]
    private static partial Regex Keys();

    /// <summary>Matches named secrets in addresses, forms and JSON, also nested JSON. A number after "code" is an error code and stays.</summary>
    [GeneratedRegex("""((?:\b(?:access_token|platform_token|sso_token|id_token|token|email|label|key|sign|signature|vantor-udid|set-cookie)\b[\\"]*\s*[:=]|\bcode\b[\\"]*\s*:\s*(?=[\\"]))\s*)(?:(")(?:\\.|[^"\\])+|(\\+")(?:(?!(?<!\\)\3).)+|[^\\"&\s,}]+)""", RegexOptions.IgnoreCase)]
    private static partial Regex Named();
}
