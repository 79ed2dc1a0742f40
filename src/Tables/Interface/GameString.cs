namespace Vantor.Data.Language;

/// <summary>All texts in one language.</summary>
[Table("String.txt")]
public sealed class GameString
{
    public Dictionary<int, string> StringDic;
}
