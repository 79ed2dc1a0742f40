namespace Vantor.Data.Language;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GameStringMgr
{
    /// <summary>Returns the longer word for minutes.</summary>
    public string GetTime_Min() => GetGameString(1809);

    /// <summary>Returns the name of the current language, in this language.</summary>
    public string GetLanguageName() =>
        GlobalInfo.GlobalList.Find(info => info.PathName == CurLanguage) is { } current ? GetGameString(current.NameId) : "";
}
