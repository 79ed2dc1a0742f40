using System.Text.Json;
using GameUtils;

namespace Vantor.Data.Language;

/// <summary>Every text that the player sees, by its number, in the player's language.</summary>
public sealed class GameStringMgr
{
    private static GameStringMgr? _Instance;

    private GameString? aGameString;

    private GameStringMgr() => ProcessWide.OnForget(static () => _Instance = null);

    public string CurLanguage { get; } = "en";

    public static GameStringMgr GetInstance() => _Instance ??= new GameStringMgr();

    /// <summary>"NULL:" and the number for a text that there isn't.</summary>
    public string GetGameString(int Id)
    {
        aGameString ??= ReadTexts();
        return aGameString.StringDic.TryGetValue(Id, out var text) ? text : $"NULL:{Id}";
    }

    public void SetGameString(GameString table) => aGameString = table;

    /// <summary>The next look-up reads the texts again.</summary>
    public void Clear() => aGameString = null;

    private GameString ReadTexts()
    {
        using var file = File.OpenRead(Path.Combine(Folders.Shipped, "texts.json"));
        var texts = JsonSerializer.Deserialize<Dictionary<int, Dictionary<string, string>>>(file)!;
        return new GameString { StringDic = texts.ToDictionary(text => text.Key, text => text.Value[CurLanguage]) };
    }
}
