namespace Vantor.Data.Language;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GameStringMgr
{
    /// <summary>Returns the unit for minutes as "min". <see cref="GetTime_M"/> returns "m".</summary>
    public string GetTime_Min() => GetGameString(1809);

    /// <summary>Returns the name of the current language, in this language.</summary>
    public string GetLanguageName() =>
        GlobalInfo.GlobalList.Find(info => info.PathName == CurLanguage) is { } current ? GetGameString(current.NameId) : "";
}
