using Vantor.Sys.Guild;

namespace Vantor.UI.Guild;

/// <summary>The words of a guild: the languages that it can speak, and what its ranks are called.</summary>
public static class LanguageType
{
    private const int _masterName = 80031;

    private static GameStringMgr Texts => GameStringMgr.GetInstance();

    /// <summary>The text that names a language, 0 for one that this version doesn't know.</summary>
    public static int GetLanTxtId(int languageId) => Texts.GetLanguageInfo(languageId)?.NameId ?? 0;

    /// <summary>What a language calls itself. Nothing for one that this version doesn't know.</summary>
    public static string NameOf(int languageId) => GetLanTxtId(languageId) is > 0 and var name ? Text(name) : "";

    /// <summary>What the languages call themselves.</summary>
    public static List<string> GetLanguage() => [.. Texts.GlobalInfo.GlobalList.Select(static info => Text(info.NameId))];

    /// <summary>The language that is called so, by itself or in Chinese.</summary>
    public static EM_LanguageType GetType(string name) => name switch
    {
        "English" or "英语" => EM_LanguageType.E_EN,
        "简体中文" or "簡體中文" => EM_LanguageType.E_ZHCN,
        "繁体中文" or "繁體中文" => EM_LanguageType.E_TC,
        _ => EM_LanguageType.E_NONE,
    };

    /// <summary>The ranks from the master down, by the guild's own names if it has any.</summary>
    public static List<string> GetPositionName()
    {
        var own = GuildSys.GetInstance().GuildData?.GuildMsgData?.RankName;
        return
        [
            .. Enumerable.Range((int)EM_GuildRankType.E_MASTER, (int)EM_GuildRankType.E_MEMBER)
                .Select(rank => own?.ElementAtOrDefault(rank) is { Length: > 0 } name ? name : Text(_masterName + rank - 1)),
        ];
    }
}
