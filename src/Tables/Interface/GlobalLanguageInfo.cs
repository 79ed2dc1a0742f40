namespace Vantor.Data.Language;

/// <summary>Table of the languages in which the game can be played.</summary>
[Table("GlobalInfo.txt")]
public sealed class GlobalLanguageInfo
{
    /// <summary>The <see cref="LanguageInfo.LanguageId"/> of the language for devices whose own language the game doesn't have.</summary>
    public int DefaultLan;
    public List<LanguageInfo> GlobalList;

    /// <summary>Returns the language that matches a device's language code, such as "en-GB"; null if the game doesn't have it.</summary>
    public LanguageInfo? FindForDevice(string language)
    {
        var name = language.Split('-') switch
        {
            ["zh", "Hans", ..] or ["zh", "CN" or "SG"] => LanguageInfo.Simplified,
            ["zh", ..] => LanguageInfo.Traditional,
            [var code, ..] => code,
            _ => "",
        };
        return GlobalList.Find(info => info.PathName == name);
    }
}

/// <summary>A language in which the game can be played.</summary>
public sealed class LanguageInfo
{
    /// <summary>The <see cref="PathName"/> of simplified Chinese.</summary>
    public const string Simplified = "cn";
    /// <summary>The <see cref="PathName"/> of traditional Chinese.</summary>
    public const string Traditional = "tw";

    /// <summary>Number of the language, an EM_LanguageType of the game protocol.</summary>
    public int LanguageId;
    /// <summary>Code of the language, such as "en". For Chinese, the code is <see cref="Simplified"/> or <see cref="Traditional"/>. The name of the language's bundle contains the code.</summary>
    public string PathName;
    [TextId] public int NameId;
    [Unread] public string iOS_GameId;
    /// <summary>Id of the game for players with this language, which is sent to the account service; "0" for the default id.</summary>
    public string Android_GameId = "0";

    /// <summary>Returns the key of this language in the source texts. Both kinds of Chinese are made from the same texts.</summary>
    public string TextKey() => PathName is Simplified or Traditional ? "zh" : PathName;
}
