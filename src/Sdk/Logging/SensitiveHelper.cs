using System.Text.RegularExpressions;

namespace Vantor.SDK;

/// <summary>Masks everything in a text that only the player and the publisher may know: keys, tokens, ids and e-mail addresses.</summary>
public static partial class SensitiveHelper
{
    private const string _mask = "******";

    /// <summary>Returns the text with its secrets masked.</summary>
    public static string Process(string text) => Keys().Replace(NamedSecrets().Replace(text, "${name}${quote}${escapedQuote}" + _mask), _mask);

    /// <summary>Matches access keys and device ids: any 32 hexadecimal digits.</summary>
    [GeneratedRegex("[0-9a-fA-F]{32}")]
    private static partial Regex Keys();

    /// <summary>Matches secrets after their names, in URLs, forms and JSON, also nested JSON. The closing quote isn't part of the match.</summary>
    [GeneratedRegex("""
        (?<name>
          (?:
            # the name of a secret, and what follows it in a URL, a form or JSON
            \b(?:access_token|platform_token|sso_token|id_token|token|email|label|sign|signature|vantor-udid|set-cookie)\b [\\"]* \s* [:=]
            # "key" in a URL, a form or JSON, but not "key:" in the log, where the name of a header or field follows
          | \bkey\b (?: [\\"]* \s* = | [\\"]+ \s* : )
            # "code", if its value is a text, but not that of a failed request, such as "http_500"
          | \bcode\b [\\"]* \s* : \s* (?=[\\"]) (?!"(?:http|e)_)
          )
          \s*
        )
        (?:
            # a text in JSON, up to its closing quote
            (?<quote>") (?: \\. | [^"\\] )+
            # a text in nested JSON, whose quotes are escaped
          | (?<escapedQuote>\\+") (?: (?! (?<!\\)\k<escapedQuote> ) . )+
            # a value without quotes
          | [^\\"&\s,}]+
        )
        """, RegexOptions.IgnoreCase | RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex NamedSecrets();
}
