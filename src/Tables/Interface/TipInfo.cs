namespace Vantor.Data.Scheme.Info;

/// <summary>Tips for the loading screen.</summary>
[Table("Tips.txt")]
public sealed class TipInfo
{
    [TextId] public List<int> TipList;
}
