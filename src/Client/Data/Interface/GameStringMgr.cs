using System.Text.RegularExpressions;
using GameUtils;
using Vantor.SDK;
using Vantor.Tools;

namespace Vantor.Data.Language;

/// <summary>All texts of the game in the player's language, by number.</summary>
public sealed partial class GameStringMgr
{
    /// <summary>Key under which the chosen language is saved.</summary>
    private const string LanName = "LanName_2";

    private static GameStringMgr? _Instance;

    private GameString? aGameString;

    private GameStringMgr()
    {
        ProcessWide.AddReset(static () => _Instance = null);
        InitCurLanguage();
    }

    /// <summary>The languages in which the game can be played.</summary>
    public GlobalLanguageInfo GlobalInfo { get; } = SchemeTable.Read<GlobalLanguageInfo>("data_language.vantor_ab");

    /// <summary>Short name of the current language, such as "en".</summary>
    public string CurLanguage { get; private set; } = "cn";

    public int CurLanguageId { get; private set; }

    public static GameStringMgr GetInstance() => _Instance ??= new GameStringMgr();

    /// <summary>Returns a text, or "NULL:" and its number if there is no such text.</summary>
    public string GetGameString(int Id)
    {
        InitGameString();
        return aGameString != null && aGameString.StringDic.TryGetValue(Id, out var text) ? text : $"NULL:{Id}";
    }

    /// <summary>
    /// Returns a text with its placeholders filled in the order of the text: "{1} of {0}" with 3 and 5 becomes "3 of 5". A repeated placeholder shows its
    /// first value again, but still uses up a value: "{0} {0} {1}" with 3, 4 and 5 becomes "3 3 5".
    /// </summary>
    public string GetGameString(int Id, params string[] values)
    {
        var text = GetGameString(Id);
        var placeholders = Placeholder().Matches(text).Select(placeholder => placeholder.Value).ToList();
        var filled = Placeholder().Replace(text, placeholder => values.ElementAtOrDefault(placeholders.IndexOf(placeholder.Value)) ?? placeholder.Value);
        // The first letter decides how a sentence is read. A name in Arabic or Hebrew mustn't reverse the words after it.
        const string leftToRightMark = "\u200E";
        return filled.Any(IsRightToLeft) && !text.Any(IsRightToLeft) ? leftToRightMark + filled : filled;

        static bool IsRightToLeft(char letter) => letter is >= '\u0590' and < '\u0900';
    }

    public LanguageInfo? GetLanguageInfo(int LanguageId) => GlobalInfo.GlobalList.Find(info => info.LanguageId == LanguageId);

    /// <summary>Changes the language. Does nothing if the language is unknown.</summary>
    public void ChangeLangue(int LanguageId)
    {
        if (GetLanguageInfo(LanguageId) is { } info)
        {
            SetCurLanguage(info);
            Clear();
            InitGameString();
        }
    }

    /// <summary>Sets all texts of the current language.</summary>
    public void SetGameString(GameString table) => aGameString = table;

    /// <summary>Discards the texts. They are read again when one is needed.</summary>
    public void Clear() => aGameString = null;

    /// <summary>Reads the texts, unless they are already loaded.</summary>
    public void InitGameString() => aGameString ??= SchemeTable.Find<GameString>($"data_language_{CurLanguage}.vantor_ab");

    /// <summary>Selects the language that was chosen last, the device's language or the default language, in this order.</summary>
    public void InitCurLanguage()
    {
        var wanted = UserDataManager.GetInstance().GetGlobleString(LanName, "");
        wanted = wanted == "" ? GetDeviceLanguage() : wanted;
        var info = GlobalInfo.GlobalList.Find(info => info.PathName == wanted) ?? GetLanguageInfo(GlobalInfo.DefaultLan);
        if (info != null)
        {
            SetCurLanguage(info);
        }
    }

    /// <summary>Selects a language and saves the choice. Also sets <see cref="VersionManager.UserGameId"/>, because each language can have its own.</summary>
    public void SetCurLanguage(LanguageInfo info)
    {
        CurLanguage = info.PathName;
        CurLanguageId = info.LanguageId;
        Label.SetLanguage(CurLanguage == LanguageInfo.Traditional ? "zh-Hant" : "zh-Hans");
        UserDataManager.GetInstance().SetGlobleString(LanName, CurLanguage);
        VersionManager.UserGameId = info.Android_GameId;
        Log.Info("UserGameId:" + info.Android_GameId);
    }

    /// <summary>Returns the short name of the device's language, or null if the game doesn't have this language.</summary>
    public string? GetDeviceLanguage()
    {
        var language = Device.Language;
        Log.Info("languageStr : " + language);
        Log.Info("RegionInfo.CurrentRegion.DisplayName : " + LocaleHelper.GetCountry);
        return GlobalInfo.FindForDevice(language)?.PathName;
    }

    /// <summary>Returns the text in front of a level: "Lv."</summary>
    public string GetLv() => GetGameString(1803);

    /// <summary>Returns the unit for thousands.</summary>
    public string GetNumber_K() => GetGameString(1804);

    /// <summary>Returns the unit for millions.</summary>
    public string GetNumber_M() => GetGameString(1805);

    /// <summary>Returns the unit for billions.</summary>
    public string GetNumber_B() => GetGameString(1810);

    /// <summary>Returns the unit for days.</summary>
    public string GetTime_D() => GetGameString(49);

    /// <summary>Returns the unit for hours.</summary>
    public string GetTime_H() => GetGameString(1806);

    /// <summary>Returns the unit for minutes.</summary>
    public string GetTime_M() => GetGameString(1807);

    /// <summary>Returns the unit for seconds.</summary>
    public string GetTime_s() => GetGameString(1808);

    [GeneratedRegex(@"\{[0-9]\}")]
    private static partial Regex Placeholder();
}
