namespace Vantor.Engine;

/// <content>
/// Better line breaks for Chinese text. It has no spaces, so a full line often ends within a word. These methods let a line end a
/// little earlier: after a punctuation mark, or before the word. They count positions in clusters, which are single characters here.
/// </content>
public sealed partial class TextLayout
{
    private const string _chinesePunctuation = "，。；：！？、";

    /// <summary>Returns where the next line should start instead of at <paramref name="next"/>, if more lines follow it.</summary>
    /// <param name="first">Start of the current line.</param>
    private int FindChinesePause(int first, int next)
    {
        const int maxShift = 3;
        for (var start = next; start >= next - maxShift && start - first > 2 * maxShift; start--)
        {
            if (FollowsPunctuation(start))
            {
                return start;
            }
        }
        // The end of the next line isn't known yet, but only its first two characters matter here.
        return StartWithWholeWord(first, next, Math.Min(next + 2, _shaped.Clusters.Count)) ?? next;
    }

    /// <summary>
    /// Adds the last line of a paragraph. In Chinese text, it may take over the end of the line above. If there are only two lines,
    /// it then starts after a punctuation mark. Otherwise it gets more than one or two characters, and starts with a whole word.
    /// </summary>
    private void AddLastLine(int first, int next)
    {
        var clusters = _shaped.Clusters;
        var end = next > first && clusters[next - 1].Kind == ClusterKind.NewLine ? next - 1 : next;
        // A line that ends with a space doesn't divide a word.
        if (_format.FillsLastLine && end > first && first > 0 && clusters[first - 1].Kind is not (ClusterKind.Space or ClusterKind.NewLine))
        {
            var above = _lines[^1].First;
            var earlierStart = StartAfterPunctuation(above, first, end) ?? StartForLongerLine(above, first, end) ?? StartWithWholeWord(above, first, end);
            if (earlierStart is { } start && start != first)
            {
                _lines.RemoveAt(_lines.Count - 1);
                AddLine(above, start);
                first = start;
            }
        }
        AddLine(first, next);
    }

    /// <summary>
    /// Returns the last position after a punctuation mark from which the rest fits into one line. Null if too little text would
    /// stay on the line above, or if there are more than two lines.
    /// </summary>
    /// <param name="above">Start of the line above. The last line reaches from <paramref name="first"/> to <paramref name="end"/>.</param>
    private int? StartAfterPunctuation(int above, int first, int end)
    {
        const float minFilledFraction = 0.4f;
        if (above > 0 && _shaped.Clusters[above - 1].Kind != ClusterKind.NewLine)
        {
            return null;
        }
        var rest = GetWidth(first, end);
        var widthAbove = _lines[^1].Width;
        for (var start = first; start > above && rest <= _format.Width && widthAbove >= _format.Width * minFilledFraction; start--)
        {
            if (FollowsPunctuation(start))
            {
                return start;
            }
            rest += Advance(start - 1);
            widthAbove -= Advance(start - 1);
        }
        return null;
    }

    /// <summary>Returns an earlier start for a last line that has only one or two characters; null if the line can stay.</summary>
    private int? StartForLongerLine(int above, int first, int end)
    {
        const int shortCharacters = 2;
        const int enoughCharacters = 4;
        if (end - first > shortCharacters)
        {
            return null;
        }
        var start = end - enoughCharacters;
        while (start > above && !_shaped.Clusters[start].BreaksBefore)
        {
            start--;
        }
        var (charactersAbove, characters) = (start - above, end - start);
        return charactersAbove > characters ? start : null;
    }

    /// <summary>
    /// Returns an earlier start for a line that begins with a single character before a punctuation mark; null if the line can
    /// stay. The character then stays with the rest of its word. Most Chinese words have two characters, some also an ending.
    /// After a particle, a new word begins.
    /// </summary>
    private int? StartWithWholeWord(int above, int first, int end)
    {
        const string endings = "上下中后前时的了";
        const string particles = "的了是";
        var clusters = _shaped.Clusters;
        if (first + 1 >= end || !_chinesePunctuation.Contains(Text[clusters[first + 1].Start]) || particles.Contains(Text[clusters[first - 1].Start]))
        {
            return null;
        }
        var start = first - (endings.Contains(Text[clusters[first].Start]) ? 2 : 1);
        return start > above && clusters[start].BreaksBefore && GetWidth(start, end) <= _format.Width ? start : null;
    }

    /// <summary>Whether a line can start here, directly after a punctuation mark.</summary>
    private bool FollowsPunctuation(int start) =>
        _chinesePunctuation.Contains(Text[_shaped.Clusters[start - 1].End - 1]) && _shaped.Clusters[start].BreaksBefore;

    private float GetWidth(int first, int end)
    {
        var width = 0f;
        for (var i = first; i < end; i++)
        {
            width += Advance(i);
        }
        return width;
    }
}
