namespace Vantor.SDK;

/// <summary>Maps the codes of system languages to their English names.</summary>
internal static class SystemLanguage
{
    private const string _names =
        "af Afrikaans ar Arabic eu Basque be Belarusian bg Bulgarian ca Catalan cs Czech da Danish nl Dutch en English et Estonian fo Faroese fi Finnish fr French "
        + "de German el Greek he Hebrew hi Hindi hu Hungarian is Icelandic id Indonesian it Italian ja Japanese ko Korean lv Latvian lt Lithuanian nb Norwegian "
        + "nn Norwegian no Norwegian pl Polish pt Portuguese ro Romanian ru Russian sr SerboCroatian hr SerboCroatian bs SerboCroatian sk Slovak sl Slovenian "
        + "es Spanish sv Swedish th Thai tr Turkish uk Ukrainian vi Vietnamese zh ChineseSimplified";

    private static readonly Dictionary<string, string> _byCode = _names.Split(' ').Chunk(2).ToDictionary(static pair => pair[0], static pair => pair[1]);

    /// <param name="language">Language code, optionally with a country, such as "zh-TW".</param>
    public static string NameOf(string language) => language.Split('-') switch
    {
        ["zh", "TW" or "HK" or "MO" or "Hant", ..] => "ChineseTraditional",
        [var code, ..] => _byCode.GetValueOrDefault(code, "Unknown"),
        _ => "Unknown",
    };
}
