using System.Diagnostics;
using System.Text;

namespace Vantor.Chat;

/// <summary>Translates texts with a web service.</summary>
/// <param name="server">The service's address, without a path.</param>
public sealed class GoogleTranslator(string server)
{
    private const string _agent = "Mozilla/5.0 (Windows NT 6.1) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/41.0.2228.0 Safari/537.36";

    /// <summary>The service's names for the languages of <see cref="TargetLanguage"/>, in the same order.</summary>
    private const string _identifiers = "af sq ar hy az eu be bn bg ca zh-CN hr cs da nl en eo et tl fi fr gl de ka el ht iw hi hu is id ga it ja ko lo la lv lt mk ms mt no fa pl pt ro ru sr sk sl es sw sv ta te th tr uk ur vi cy yi";

    /// <summary>
    /// The service's names for the languages, by the names in <see cref="TargetLanguage"/>. "Auto" lets the service find out
    /// the language.
    /// </summary>
    private static readonly Dictionary<string, string> _languageModeMap =
        Enum.GetNames<TargetLanguage>().Zip(_identifiers.Split(' ')).Append((First: "Auto", Second: "auto")).ToDictionary(static row => row.First, static row => row.Second);

    public enum TargetLanguage
    {
        Afrikaans, Albanian, Arabic, Armenian, Azerbaijani, Basque, Belarusian, Bengali, Bulgarian, Catalan, Chinese, Croatian, Czech, Danish, Dutch, English, Esperanto,
        Estonian, Filipino, Finnish, French, Galician, German, Georgian, Greek, Haitian_Creole, Hebrew, Hindi, Hungarian, Icelandic, Indonesian, Irish, Italian, Japanese,
        Korean, Lao, Latin, Latvian, Lithuanian, Macedonian, Malay, Maltese, Norwegian, Persian, Polish, Portuguese, Romanian, Russian, Serbian, Slovak, Slovenian, Spanish,
        Swahili, Swedish, Tamil, Telugu, Thai, Turkish, Ukrainian, Urdu, Vietnamese, Welsh, Yiddish,
    }

    public static IEnumerable<string> Languages => _languageModeMap.Keys.Order(StringComparer.Ordinal);

    /// <summary>Duration of the last translation.</summary>
    public TimeSpan TranslationTime { get; private set; }

    /// <summary>Address of a sound file that speaks the last translation; null if there is none.</summary>
    public string? TranslationSpeechUrl { get; private set; }

    /// <summary>Error of the last translation; null if it succeeded.</summary>
    public string? Error { get; private set; }

    /// <summary>Returns the service's name for a language; empty if the service doesn't know the language.</summary>
    public static string LanguageEnumToIdentifier(string language) => _languageModeMap.GetValueOrDefault(language, "");

    public static string UrlEncode(string text) => string.Concat(Encoding.UTF8.GetBytes(text).Select(static part => $"%{part:x2}"));

    /// <summary>Translates a text, or returns an empty one after an error. Blocks the whole game until the answer has arrived.</summary>
    /// <param name="from">Name of the language in <see cref="Languages"/>, such as "English" or "Auto".</param>
    public string Translate(string text, string from, string to)
    {
        var (begin, request) = (Stopwatch.GetTimestamp(), SendRequest(text, from, to));
        SpinWait.SpinUntil(() => request.IsDone);
        return HandleAnswer(request, from, to, begin);
    }

    /// <summary>Does the same as <see cref="Translate"/> without blocking the game.</summary>
    public async Task<string> TranslateAsync(string text, string from, string to)
    {
        var (begin, request) = (Stopwatch.GetTimestamp(), SendRequest(text, from, to));
        await Tasks.Until(() => request.IsDone);
        return HandleAnswer(request, from, to, begin);
    }

    /// <summary>Extracts the translation from an answer, in which each translated sentence is followed by its original.</summary>
    /// <param name="source">
    /// The service's name for the original's language. It marks the end of the sentences; without this mark, only the first sentence is returned.
    /// </param>
    public static string Read(string answer, string source)
    {
        // An answer looks like this: [[["Guten Tag.","Good day.",,,1],["Danke.","Thanks.",,,1]],,"en"]
        var end = answer.IndexOf($",,\"{source}\"", StringComparison.Ordinal);
        if (end < 0)
        {
            return Tidy(answer.Split('"') is { Length: > 2 } parts ? parts[1] : "");
        }
        var pieces = answer[..end].Replace("],[", ",").Replace("]", "").Replace("[", "").Replace("\",\"", "\"").Split('"', StringSplitOptions.RemoveEmptyEntries);
        // The pieces are now, in turn: a translation, its original, and a remainder such as ",,,1,".
        var text = new StringBuilder();
        for (var i = 0; i < pieces.Length; i++)
        {
            if (!pieces[i].StartsWith(",,", StringComparison.Ordinal))
            {
                text.Append(pieces[i++]).Append("  "); // also skips the original, which is the next piece
            }
        }
        return Tidy(text.ToString());
    }

    /// <summary>Removes the spaces at both ends and before punctuation marks.</summary>
    private static string Tidy(string text) => "?!,.;".Aggregate(text.Trim(), static (written, mark) => written.Replace($" {mark}", $"{mark}"));

    private WebRequest SendRequest(string text, string from, string to)
    {
        (TranslationTime, TranslationSpeechUrl, Error) = (default, null, null);
        var path = $"/translate_a/single?client=gtx&sl={LanguageEnumToIdentifier(from)}&tl={LanguageEnumToIdentifier(to)}&dt=t&q={UrlEncode(text)}";
        return new WebRequest(server + path).SetHeader("user-agent", _agent).Send();
    }

    private string HandleAnswer(WebRequest request, string from, string to, long begin)
    {
        TranslationTime = Stopwatch.GetElapsedTime(begin);
        if (!request.IsSuccess)
        {
            Error = request.Error;
            return "";
        }
        var text = Read(request.Text, LanguageEnumToIdentifier(from));
        Log.Info($"translation: {text.Length} characters"); // only the length, since texts are private
        TranslationSpeechUrl = $"{server}/translate_tts?ie=UTF-8&q={UrlEncode(text)}&tl={LanguageEnumToIdentifier(to)}&total=1&idx=0&textlen={text.Length}&client=gtx";
        return text;
    }
}
