namespace Vantor.Data.Language;

/// <summary>The languages of the game.</summary>
[Table("GlobalInfo.txt")]
public sealed class GlobalLanguageInfo
{
    public int DefaultLan;
    public List<LanguageInfo> GlobalList;

    /// <summary>The one in which a device speaks to its owner ("en-GB"), or null if the game doesn't have it.</summary>
    public LanguageInfo? OfDevice(string language)
    {
        var name = language.Split('-') switch
        {
            ["zh", .., "CN" or "SG" or "Hans"] => LanguageInfo.Simplified,
            ["zh", ..] => LanguageInfo.Traditional,
            [var code, ..] => code,
            _ => "",
        };
        return GlobalList.Find(info => info.PathName == name);
    }
}

public sealed class LanguageInfo
{
    public const string Simplified = "cn";
    public const string Traditional = "tw";

    public int LanguageId;
    /// <summary>The short name: part of the name of the language's bundle, and the code that devices have for it. Only Chinese has names of its own.</summary>
    public string PathName;
    [TextId] public int NameId;
    public string iOS_GameId;
    public string Android_GameId;

    /// <summary>Under which its texts are written. Both kinds of Chinese are made from the same.</summary>
    public string TextKey() => PathName is Simplified or Traditional ? "zh" : PathName;
}
