namespace Vantor.UI.Arena.Showdown;

/// <summary>How brackets of places are written: "Rank 11-100", "Rank 101+".</summary>
internal static class RankTexts
{
    private const int _one = 320513;
    private const int _several = 320514;

    /// <summary>A single place has no range: "Rank 1".</summary>
    public static string Of(List<ArenaRankInfo> brackets, int index) =>
        index < brackets.Count - 1 && brackets[index + 1].MinRank - 1 == brackets[index].MinRank ? Text(_one, brackets[index].MinRank.ToString()) : RangeOf(brackets, index);

    /// <summary>"Rank 1-1" for a single place.</summary>
    public static string RangeOf(List<ArenaRankInfo> brackets, int index)
    {
        var first = brackets[index].MinRank.ToString();
        return index == brackets.Count - 1 ? $"{Text(_one, first)}+" : Text(_several, first, (brackets[index + 1].MinRank - 1).ToString());
    }
}
