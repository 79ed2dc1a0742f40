using Vantor.Sys.Guild;

namespace Vantor.UI.Guild;

/// <summary>The names of the languages that a guild can have, and of its ranks.</summary>
public static class LanguageType
{
    private const int _firstRankNameText = 80031;

    private static GameStringMgr Texts => GameStringMgr.GetInstance();

    /// <summary>Returns the text id of a language's name; 0 if this version doesn't know the language.</summary>
    public static int GetLanTxtId(int languageId) => Texts.GetLanguageInfo(languageId)?.NameId ?? 0;

    /// <summary>Returns a language's name in that language; empty if this version doesn't know the language.</summary>
    public static string NameOf(int languageId) => GetLanTxtId(languageId) is > 0 and var name ? Text(name) : ""; // this text is the same in all translations

    /// <summary>Returns the names of all languages, each in its own language.</summary>
    public static List<string> GetLanguage() => [.. Texts.GlobalInfo.GlobalList.Select(static info => Text(info.NameId))];

    /// <summary>Finds a language by its name in that language or in Chinese; E_NONE if there is none.</summary>
    public static EM_LanguageType GetType(string name) => name switch
    {
        "English" or "英语" => EM_LanguageType.E_EN,
        "简体中文" or "簡體中文" => EM_LanguageType.E_ZHCN,
        "繁体中文" or "繁體中文" => EM_LanguageType.E_TC,
        _ => EM_LanguageType.E_NONE,
    };

    /// <summary>Returns the names of the ranks from the leader down: the guild's own names, or the usual ones where it has none.</summary>
    public static List<string> GetPositionName()
    {
        var ownNames = GuildSys.GetInstance().GuildData?.GuildMsgData?.RankName; // by rank, from 1 for the leader; entry 0 isn't used
        const int first = (int)EM_GuildRankType.E_MASTER;
        const int last = (int)EM_GuildRankType.E_MEMBER;
        return
        [
            .. Enumerable.Range(first, last - first + 1)
                .Select(rank => ownNames?.ElementAtOrDefault(rank) is { Length: > 0 } name ? name : Text(_firstRankNameText + rank - 1)),
        ];
    }
}
