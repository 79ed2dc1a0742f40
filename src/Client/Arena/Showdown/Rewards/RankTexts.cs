namespace Vantor.UI.Arena.Showdown;

/// <summary>Formats ranges of ranks (brackets), such as "Rank 11-100" or "Rank 101+".</summary>
internal static class RankTexts
{
    private const int _rankRangeText = 320514;

    /// <summary>Returns the text for a range of ranks, such as "Rank 11-100". A single rank isn't shown as a range: "Rank 1".</summary>
    public static string Of(List<ArenaRankInfo> brackets, int index)
    {
        var isSingleRank = index < brackets.Count - 1 && brackets[index + 1].MinRank - 1 == brackets[index].MinRank;
        return isSingleRank ? Text(SharedTexts.RankNumber, brackets[index].MinRank.ToString()) : RangeOf(brackets, index);
    }

    /// <summary>Returns the text for a range of ranks. A single rank is also shown as a range.</summary>
    public static string RangeOf(List<ArenaRankInfo> brackets, int index)
    {
        var first = brackets[index].MinRank.ToString();
        return index == brackets.Count - 1 ? $"{Text(SharedTexts.RankNumber, first)}+" : Text(_rankRangeText, first, (brackets[index + 1].MinRank - 1).ToString());
    }
}
