namespace Vantor.Engine;

/// <content>
/// Better line breaks for Chinese text. It has no spaces, so a full line often ends within a word. These methods let a line end a little earlier, so that
/// the next one starts after a punctuation mark or with a whole word. They count positions in clusters, which are single characters here.
/// </content>
public sealed partial class TextLayout
{
    private const string _chinesePunctuation = "，。；：！？、";

    /// <summary>Returns where a line should start instead of at <paramref name="first"/>. <see cref="AddLastLine"/> can still change the last line.</summary>
    /// <param name="above">Start of the line above.</param>
    /// <param name="first">Where the line starts if the line above is full.</param>
    private int FindStartOfLine(int above, int first)
    {
        const int maxShift = 3;
        const int tooFewCharacters = 2 * maxShift; // for the line above
        for (var start = first; start >= first - maxShift && start - above > tooFewCharacters; start--)
        {
            if (FollowsPunctuation(start))
            {
                return start;
            }
        }
        // The end of the line isn't known yet, but only its first two characters matter here.
        return StartWithWholeWord(above, first, Math.Min(first + 2, _shaped.Clusters.Count)) ?? first;
    }

    /// <summary>Adds the last line of a paragraph. In Chinese text, this line may take over the end of the line above.</summary>
    /// <param name="first">Where the line starts if the line above is full.</param>
    /// <param name="next">Start of the next paragraph, or the end of the text.</param>
    private void AddLastLine(int first, int next)
    {
        var start = FindStartOfLastLine(first, next);
        if (start != first)
        {
            var above = _lines[^1].First;
            _lines.RemoveAt(_lines.Count - 1);
            AddLine(above, start);
        }
        AddLine(start, next);
    }

    /// <summary>Returns where the last line of a paragraph should start instead of at <paramref name="first"/>.</summary>
    private int FindStartOfLastLine(int first, int next)
    {
        if (!_format.WrapsChineseEvenly)
        {
            return first;
        }
        var clusters = _shaped.Clusters;
        var end = next > first && clusters[next - 1].Kind == ClusterKind.NewLine ? next - 1 : next;
        var isEmpty = end == first;
        var isOnlyLine = first == 0 || clusters[first - 1].Kind == ClusterKind.NewLine;
        if (isEmpty || isOnlyLine || clusters[first - 1].Kind == ClusterKind.Space)
        {
            return first; // nothing to improve; after a space, a whole word begins
        }
        var above = _lines[^1].First;
        return StartAfterPunctuation(above, first, end)
            ?? StartWithEnoughCharacters(above, first, end)
            ?? StartWithWholeWord(above, first, end)
            ?? first;
    }

    /// <summary>
    /// For a paragraph with two lines: returns the last position after a punctuation mark from which the rest fits into one line. Null if none leaves
    /// enough text on the line above.
    /// </summary>
    /// <param name="above">Start of the line above. The last line reaches from <paramref name="first"/> to <paramref name="end"/>.</param>
    private int? StartAfterPunctuation(int above, int first, int end)
    {
        const float minFilledFraction = 0.4f;
        var hasTwoLines = above == 0 || _shaped.Clusters[above - 1].Kind == ClusterKind.NewLine;
        if (!hasTwoLines)
        {
            return null;
        }
        var width = GetWidth(first, end);
        var widthAbove = _lines[^1].Width;
        for (var start = first; start > above && width <= _format.Width && widthAbove >= _format.Width * minFilledFraction; start--)
        {
            if (FollowsPunctuation(start))
            {
                return start;
            }
            width += Advance(start - 1);
            widthAbove -= Advance(start - 1);
        }
        return null;
    }

    /// <summary>
    /// For a last line with only one or two characters: returns a start that gives it at least four. Null for longer lines, or if too little text would stay
    /// on the line above.
    /// </summary>
    private int? StartWithEnoughCharacters(int above, int first, int end)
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
    /// Returns the start of a word that the line break would divide; null if the line stays as it is. Words are guessed: they end before a punctuation mark,
    /// and have two characters, or three with an ending.
    /// </summary>
    private int? StartWithWholeWord(int above, int first, int end)
    {
        const string endings = "上下中后前时的了"; // if the line starts with one of these, two characters above belong to the word
        const string particles = "的了是"; // if the line above ends with one of these, the line already starts with a whole word
        var isBeforePunctuation = first + 1 < end && _chinesePunctuation.Contains(FirstCharacterOf(first + 1));
        if (!isBeforePunctuation || particles.Contains(FirstCharacterOf(first - 1)))
        {
            return null;
        }
        var start = first - (endings.Contains(FirstCharacterOf(first)) ? 2 : 1);
        return start > above && _shaped.Clusters[start].BreaksBefore && GetWidth(start, end) <= _format.Width ? start : null;
    }

    /// <summary>Whether a line can start here, directly after a punctuation mark.</summary>
    private bool FollowsPunctuation(int start) =>
        _chinesePunctuation.Contains(Text[_shaped.Clusters[start - 1].End - 1]) && _shaped.Clusters[start].BreaksBefore;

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
