namespace Vantor.UI.Arena.Showdown;

/// <summary>How brackets of places are written: "Rank 1", "Rank 11-100", "Rank 101+".</summary>
internal static class RankTexts
{
    private const int _one = 320513;
    private const int _several = 320514;

    public static string Of(List<ArenaRankInfo> brackets, int index)
    {
        var first = brackets[index].MinRank;
        if (index == brackets.Count - 1)
        {
            return $"{Text(_one, first.ToString())}+";
        }
        var last = brackets[index + 1].MinRank - 1;
        return first == last ? Text(_one, first.ToString()) : Text(_several, first.ToString(), last.ToString());
    }
}
