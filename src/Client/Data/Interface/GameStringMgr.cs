using System.Text.RegularExpressions;
using GameUtils;
using Vantor.SDK;
using Vantor.Tools;

namespace Vantor.Data.Language;

/// <summary>Every text that the player sees, by its number, in the player's language.</summary>
public sealed partial class GameStringMgr
{
    private const string LanName = "LanName_2";

    private static GameStringMgr? _Instance;

    private GameString? aGameString;

    private GameStringMgr()
    {
        ProcessWide.OnForget(static () => _Instance = null);
        InitCurLanguage();
    }

    public GlobalLanguageInfo GlobalInfo { get; } = SchemeTable.Read<GlobalLanguageInfo>("data_language.vantor_ab");

    /// <summary>The short name of the language in use, as in the names of its files.</summary>
    public string CurLanguage { get; private set; } = "cn";

    public int CurLanguageId { get; private set; }

    public static GameStringMgr GetInstance() => _Instance ??= new GameStringMgr();

    /// <summary>"NULL:" and the number for a text that there isn't.</summary>
    public string GetGameString(int Id)
    {
        InitGameString();
        return aGameString != null && aGameString.StringDic.TryGetValue(Id, out var text) ? text : $"NULL:{Id}";
    }

    /// <summary>Placeholders ("{0}") take the values in the order in which they stand in the text, whatever their digits. A repeated one repeats its value.</summary>
    public string GetGameString(int Id, params string[] values)
    {
        var text = GetGameString(Id);
        var places = Placeholder().Matches(text).Select(place => place.Value).ToList();
        return Placeholder().Replace(text, place => values.ElementAtOrDefault(places.IndexOf(place.Value)) ?? place.Value);
    }

    public LanguageInfo? GetLanguageInfo(int LanguageId) => GlobalInfo.GlobalList.Find(info => info.LanguageId == LanguageId);

    /// <summary>What the language in use calls itself.</summary>
    public string GetLanguageName() =>
        GlobalInfo.GlobalList.Find(info => info.PathName == CurLanguage) is { } current ? GetGameString(current.NameId) : "";

    /// <summary>An unknown language changes nothing.</summary>
    public void ChangeLangue(int LanguageId)
    {
        if (GetLanguageInfo(LanguageId) is { } info)
        {
            SetCurLanguage(info);
            Clear();
            InitGameString();
        }
    }

    public void SetGameString(GameString table) => aGameString = table;

    /// <summary>The next look-up reads the texts again.</summary>
    public void Clear() => aGameString = null;

    public void InitGameString() => aGameString ??= SchemeTable.Find<GameString>($"data_language_{CurLanguage}.vantor_ab");

    /// <summary>The language that was chosen last, or that of the device, or the default.</summary>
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

    public void SetCurLanguage(LanguageInfo info)
    {
        CurLanguage = info.PathName;
        CurLanguageId = info.LanguageId;
        UserDataManager.GetInstance().SetGlobleString(LanName, CurLanguage);
        VersionManager.UserGameId = info.Android_GameId;
        Log.Info("UserGameId:" + info.Android_GameId);
    }

    /// <summary>Null for languages that the game doesn't know.</summary>
    public string? GetDeviceLanguage()
    {
        var language = Device.Language;
        Log.Info("languageStr : " + language);
        Log.Info("RegionInfo.CurrentRegion.DisplayName : " + LocaleHelper.GetCountry);
        return GlobalInfo.OfDevice(language)?.PathName;
    }

    /// <summary>What stands before a level.</summary>
    public string GetLv() => GetGameString(1803);

    /// <summary>What stands behind thousands, and so on.</summary>
    public string GetNumber_K() => GetGameString(1804);

    public string GetNumber_M() => GetGameString(1805);

    public string GetNumber_B() => GetGameString(1810);

    public string GetTime_D() => GetGameString(49);

    public string GetTime_H() => GetGameString(1806);

    public string GetTime_M() => GetGameString(1807);

    public string GetTime_s() => GetGameString(1808);

    [GeneratedRegex(@"\{[0-9]\}")]
    private static partial Regex Placeholder();
}
