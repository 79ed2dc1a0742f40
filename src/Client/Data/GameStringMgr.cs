using System.Text.Json;
using GameUtils;

namespace Vantor.Data.Language;

/// <summary>Every text that the player sees, by its number, in the player's language.</summary>
public sealed class GameStringMgr
{
    private static GameStringMgr? _Instance;

    private Dictionary<string, Dictionary<string, string>>? _texts;

    private GameStringMgr() => ProcessWide.OnForget(static () => _Instance = null);

    public string CurLanguage { get; } = "en";

    public static GameStringMgr GetInstance() => _Instance ??= new GameStringMgr();

    /// <summary>"NULL:" and the number for a text that there isn't.</summary>
    public string GetGameString(int Id)
    {
        _texts ??= JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, string>>>(
            File.ReadAllText(Path.Combine(Folders.Shipped, "texts.json")))!;
        return _texts.TryGetValue(Id.ToString(), out var text) ? text[CurLanguage] : $"NULL:{Id}";
    }

    /// <summary>The next look-up reads the texts again.</summary>
    public void Clear() => _texts = null;
}
