namespace Vantor.Data.Language;

/// <summary>The languages of the game.</summary>
[Table("GlobalInfo.txt")]
public sealed class GlobalLanguageInfo
{
    public int DefaultLan;
    public List<LanguageInfo> GlobalList;
}

public sealed class LanguageInfo
{
    public int LanguageId;
    /// <summary>The short name, such as "cn": part of the name of the language's bundle.</summary>
    public string PathName;
    [TextId] public int NameId;
    public string iOS_GameId;
    public string Android_GameId;
}
