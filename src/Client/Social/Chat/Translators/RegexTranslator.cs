using System.Text.RegularExpressions;

namespace Vantor.Chat;

/// <summary>Puts something else in place of the codes in a text.</summary>
public sealed class RegexTranslator
{
    private readonly string regexRule = @"#[A-Za-z0-9]+_[0-9]+";
    private readonly Func<string, string>? matchFunc;

    /// <param name="pattern">Without one, codes like "#face_3" are taken out.</param>
    /// <param name="convert">Told a code, it answers what comes in its place.</param>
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
