namespace Vantor.Engine;

/// <content>
/// Better line breaks for Chinese text. It has no spaces, so a full line often ends within a word. These methods let a line end a little earlier, so that
/// the next one starts after a punctuation mark or with a whole word. They count positions in clusters, which are single characters here.
/// </content>
public sealed partial class TextLayout
{
    private const string _chinesePunctuation = "，。；：！？、";

    /// <summary>Returns where a line should start. <see cref="AddLastLine"/> can still change the last line.</summary>
    /// <param name="previousStart">Start of the previous line.</param>
    /// <param name="latestStart">Where the line starts if the previous line is full.</param>
    private int FindStartOfLine(int previousStart, int latestStart)
    {
        const int maxShift = 3;
        const int tooFewCharacters = 2 * maxShift; // for the previous line
        for (var start = latestStart; start >= latestStart - maxShift && start - previousStart > tooFewCharacters; start--)
        {
            if (FollowsPunctuation(start))
            {
                return start;
            }
        }
        // The end of the line isn't known yet, but only its first two characters matter here.
        return FindStartWithWholeWord(previousStart, latestStart, Math.Min(latestStart + 2, _shaped.Clusters.Count)) ?? latestStart;
    }

    /// <summary>Adds the last line of a paragraph. In Chinese text, this line may take over the end of the previous line.</summary>
    /// <param name="latestStart">Where the line starts if the previous line is full.</param>
    /// <param name="next">Start of the next paragraph, or the end of the text.</param>
    private void AddLastLine(int latestStart, int next)
    {
        var start = FindStartOfLastLine(latestStart, next);
        if (start != latestStart)
        {
            var previousStart = _lines[^1].First;
            _lines.RemoveAt(_lines.Count - 1);
            AddLine(previousStart, start);
        }
        AddLine(start, next);
    }

    /// <summary>Returns where the last line of a paragraph should start instead of at <paramref name="latestStart"/>.</summary>
    private int FindStartOfLastLine(int latestStart, int next)
    {
        if (!_format.WrapsChineseEvenly)
        {
            return latestStart;
        }
        var clusters = _shaped.Clusters;
        var end = next > latestStart && clusters[next - 1].Kind == ClusterKind.NewLine ? next - 1 : next;
        var isEmpty = end == latestStart;
        var isOnlyLine = latestStart == 0 || clusters[latestStart - 1].Kind == ClusterKind.NewLine;
        if (isEmpty || isOnlyLine || clusters[latestStart - 1].Kind == ClusterKind.Space)
        {
            return latestStart; // nothing to improve; after a space, a whole word begins
        }
        var previousStart = _lines[^1].First;
        return FindStartAfterPunctuation(previousStart, latestStart, end)
            ?? FindStartWithEnoughCharacters(previousStart, latestStart, end)
            ?? FindStartWithWholeWord(previousStart, latestStart, end)
            ?? latestStart;
    }

    /// <summary>
    /// For the second line of a paragraph with two lines: returns a start directly after a punctuation mark. Null if a line would become too long or
    /// too short.
    /// </summary>
    /// <param name="previousStart">Start of the previous line.</param>
    private int? FindStartAfterPunctuation(int previousStart, int latestStart, int end)
    {
        const float minFilledFraction = 0.4f;
        var hasTwoLines = previousStart == 0 || _shaped.Clusters[previousStart - 1].Kind == ClusterKind.NewLine;
        if (!hasTwoLines)
        {
            return null;
        }
        var width = GetWidth(latestStart, end);
        var previousWidth = _lines[^1].Width;
        for (var start = latestStart; start > previousStart && width <= _format.Width && previousWidth >= _format.Width * minFilledFraction; start--)
        {
            if (FollowsPunctuation(start))
            {
                return start;
            }
            width += Advance(start - 1);
            previousWidth -= Advance(start - 1);
        }
        return null;
    }

    /// <summary>
    /// For a last line with only one or two characters: returns a start that gives it at least four. Null for longer lines, or if too little text would stay
    /// on the previous line.
    /// </summary>
    private int? FindStartWithEnoughCharacters(int previousStart, int latestStart, int end)
    {
        const int tooFewCharacters = 2;
        const int enoughCharacters = 4;
        if (end - latestStart > tooFewCharacters)
        {
            return null;
        }
        var start = end - enoughCharacters;
        while (start > previousStart && !_shaped.Clusters[start].CanBreakBefore)
        {
            start--;
        }
        var (previousCharacterCount, characterCount) = (start - previousStart, end - start);
        return previousCharacterCount > characterCount ? start : null;
    }

    /// <summary>
    /// For a line that would begin with one character and a punctuation mark: returns the start of this character's word, on the previous line. Null if
    /// the line stays as it is.
    /// </summary>
    private int? FindStartWithWholeWord(int previousStart, int latestStart, int end)
    {
        const string endings = "上下中后後前时時的了"; // if the line starts with one of these, two characters of the previous line belong to the word
        const string particles = "的了是"; // if the previous line ends with one of these, the line already starts with a whole word
        var isBeforePunctuation = latestStart + 1 < end && _chinesePunctuation.Contains(FirstCharacterOf(latestStart + 1));
        if (!isBeforePunctuation || particles.Contains(FirstCharacterOf(latestStart - 1)))
        {
            return null;
        }
        var start = latestStart - (endings.Contains(FirstCharacterOf(latestStart)) ? 2 : 1);
        return start > previousStart && _shaped.Clusters[start].CanBreakBefore && GetWidth(start, end) <= _format.Width ? start : null;
    }

    /// <summary>Whether a line can start here, directly after a punctuation mark.</summary>
    private bool FollowsPunctuation(int start) =>
        _chinesePunctuation.Contains(Text[_shaped.Clusters[start - 1].End - 1]) && _shaped.Clusters[start].CanBreakBefore;

    private char FirstCharacterOf(int cluster) => Text[_shaped.Clusters[cluster].Start];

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
