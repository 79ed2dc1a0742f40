using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Loads and caches the texts in the language of the game.</summary>
internal sealed class VantorI18NHelper
{
    /// <summary>Language codes by the fifth and sixth digits of the game id. All other games are in English.</summary>
    private static readonly Dictionary<string, string> _languagesByDigits =
        "02 zh-Hant 05 de 06 fr 07 ru 08 ja 09 es 10 th 11 id 12 it 13 kr 14 my 15 vi 16 tr 18 ar 19 zh-Hans 22 cz 24 uk 25 ro 26 pl 27 nl"
            .Split(' ').Chunk(2).ToDictionary(static pair => pair[0], static pair => pair[1]);

    /// <summary>The loaded texts, by the same two digits as <see cref="_languagesByDigits"/>.</summary>
    private readonly Dictionary<string, JsonNode> _textsByDigits = [];

    /// <summary>Returns a text; empty if it is missing.</summary>
    /// <exception cref="InvalidDataException">There are no texts in this language.</exception>
    public string GetString(string gameId, string key)
    {
        var digits = gameId.Substring(4, 2);
        if (!_textsByDigits.TryGetValue(digits, out var texts))
        {
            _textsByDigits[digits] = texts = Load(_languagesByDigits.GetValueOrDefault(digits, "en"));
        }
        if ((string?)texts[key] is { } text)
        {
            return text;
        }
        UniformLogger.Warn(nameof(VantorI18N), $"no text {key}");
        return "";
    }

    public void ClearCache() => _textsByDigits.Clear();

    /// <summary>Loads the texts of a language. If there is a version for the device's country, loads this version.</summary>
    private static JsonNode Load(string language)
    {
        var folder = $"VantorSDK/i18n/{language}";
        var file = Resources.Load<TextAsset>($"{folder}-{LocaleHelper.GetCountry}/strings");
        if (file == null)
        {
            file = Resources.Load<TextAsset>($"{folder}/strings");
        }
        return JsonNode.Parse(file == null ? throw new InvalidDataException($"{folder}/strings Not Found.") : file.Bytes)!;
    }
}
