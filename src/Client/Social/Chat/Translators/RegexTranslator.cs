using System.Text.RegularExpressions;

namespace Vantor.Chat;

/// <summary>Replaces codes in a text, such as "#face_3".</summary>
public sealed class RegexTranslator
{
    private readonly string regexRule = @"#[A-Za-z0-9]+_[0-9]+";
    private readonly Func<string, string>? matchFunc;

    /// <param name="pattern">The pattern for codes. If it is null or empty, codes such as "#face_3" are removed, and <paramref name="convert"/> isn't used.</param>
    /// <param name="convert">Returns the replacement for a code; null to remove all codes.</param>
    public RegexTranslator(string? pattern = null, Func<string, string>? convert = null)
    {
        if (!string.IsNullOrEmpty(pattern))
        {
            regexRule = pattern;
            matchFunc = convert;
        }
    }

    public string Translate(string text) => Regex.Replace(text, regexRule, code => matchFunc?.Invoke(code.Value) ?? "");
}
