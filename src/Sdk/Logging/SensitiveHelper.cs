using System.Text.RegularExpressions;

namespace Vantor.SDK;

/// <summary>Takes out of a text what nobody but the player and the maker's servers may know: keys, tokens, ids, addresses.</summary>
public static partial class SensitiveHelper
{
    private const string _mask = "******";

    public static string Process(string text) => Keys().Replace(Named().Replace(text, "$1$2$3" + _mask), _mask);

    /// <summary>Access keys and device ids look like this wherever they stand.</summary>
    [GeneratedRegex("[0-9a-fA-F]{32}")]
    private static partial Regex Keys();

    /// <summary>In addresses, forms and JSON, also in JSON within JSON. The code of an error is a number and stays.</summary>
    [GeneratedRegex("""((?:\b(?:access_token|platform_token|sso_token|id_token|token|email|label|key|sign|signature|vantor-udid|set-cookie)\b[\\"]*\s*[:=]|\bcode\b[\\"]*\s*:\s*(?=[\\"]))\s*)(?:(")(?:\\.|[^"\\])+|(\\+")(?:(?!(?<!\\)\3).)+|[^\\"&\s,}]+)""", RegexOptions.IgnoreCase)]
    private static partial Regex Named();
}
