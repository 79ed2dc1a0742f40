using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The texts of the SDK's own screens, in the language of the game.</summary>
public sealed class VantorI18N : AbstractBaseModule
{
    /// <summary>By the fifth and sixth digit of a game id. Those that aren't here are English.</summary>
    private static readonly Dictionary<string, string> _languages =
        "02 zh-Hant 05 de 06 fr 07 ru 08 ja 09 es 10 th 11 id 12 it 13 kr 14 my 15 vi 16 tr 18 ar 19 zh-Hans 22 cz 24 uk 25 ro 26 pl 27 nl"
            .Split(' ').Chunk(2).ToDictionary(static pair => pair[0], static pair => pair[1]);

    private JsonNode? _texts;

    /// <summary>Empty for a text that isn't there.</summary>
    public string GetString(string key)
    {
        _texts ??= Load();
        if ((string?)_texts[key] is { } text)
        {
            return text;
        }
        UniformLogger.Warn(nameof(VantorI18N), $"no text {key}");
        return "";
    }

    /// <summary>That of the player's country, if it has one of its own.</summary>
    private static JsonNode Load()
    {
        var folder = $"VantorSDK/i18n/{_languages.GetValueOrDefault(Configuration.GameId.Substring(4, 2), "en")}";
        var file = Resources.Load<TextAsset>($"{folder}-{DeviceInfoHelper.GetCountry}/strings");
        if (file == null)
        {
            file = Resources.Load<TextAsset>($"{folder}/strings");
        }
        return JsonNode.Parse(file == null ? throw new InvalidDataException($"{folder}/strings Not Found.") : file.Bytes)!;
    }
}
