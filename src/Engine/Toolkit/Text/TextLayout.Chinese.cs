namespace Vantor.Engine;

/// <content>
/// Better line breaks for Chinese text. It has no spaces, so a full line often ends within a word. These methods let a line end a little earlier, so that
/// the next one starts after a punctuation mark or with a whole word. They count positions in clusters, which are single characters here.
/// </content>
public sealed partial class TextLayout
{
    private const string _chinesePunctuation = "，。；：！？、";

    /// <summary>Returns where a line should start. <see cref="AddLastLine"/> can still change the last line.</summary>
    /// <param name="startAbove">Start of the line above.</param>
    /// <param name="latestStart">Where the line starts if the line above is full.</param>
    private int FindStartOfLine(int startAbove, int latestStart)
    {
        const int maxShift = 3;
        const int tooFewCharacters = 2 * maxShift; // for the line above
        for (var start = latestStart; start >= latestStart - maxShift && start - startAbove > tooFewCharacters; start--)
        {
            if (FollowsPunctuation(start))
            {
                return start;
            }
        }
        // The end of the line isn't known yet, but only its first two characters matter here.
        return StartWithWholeWord(startAbove, latestStart, Math.Min(latestStart + 2, _shaped.Clusters.Count)) ?? latestStart;
    }

    /// <summary>Adds the last line of a paragraph. In Chinese text, this line may take over the end of the line above.</summary>
    /// <param name="first">Where the line starts if the line above is full.</param>
    /// <param name="next">Start of the next paragraph, or the end of the text.</param>
    private void AddLastLine(int first, int next)
    {
        var start = FindStartOfLastLine(first, next);
        if (start != first)
        {
            var startAbove = _lines[^1].First;
            _lines.RemoveAt(_lines.Count - 1);
            AddLine(startAbove, start);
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
        var startAbove = _lines[^1].First;
        return StartAfterPunctuation(startAbove, first, end)
            ?? StartWithEnoughCharacters(startAbove, first, end)
            ?? StartWithWholeWord(startAbove, first, end)
            ?? first;
    }

    /// <summary>
    /// For a paragraph with two lines: returns the last position after a punctuation mark from which the rest fits into one line. Null if none leaves
    /// enough text on the line above.
    /// </summary>
    /// <param name="startAbove">Start of the line above. The last line reaches from <paramref name="first"/> to <paramref name="end"/>.</param>
    private int? StartAfterPunctuation(int startAbove, int first, int end)
    {
        const float minFilledFraction = 0.4f;
        var hasTwoLines = startAbove == 0 || _shaped.Clusters[startAbove - 1].Kind == ClusterKind.NewLine;
        if (!hasTwoLines)
        {
            return null;
        }
        var width = GetWidth(first, end);
        var widthAbove = _lines[^1].Width;
        for (var start = first; start > startAbove && width <= _format.Width && widthAbove >= _format.Width * minFilledFraction; start--)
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
    private int? StartWithEnoughCharacters(int startAbove, int first, int end)
    {
        const int tooFewCharacters = 2;
        const int enoughCharacters = 4;
        if (end - first > tooFewCharacters)
        {
            return null;
        }
        var start = end - enoughCharacters;
        while (start > startAbove && !_shaped.Clusters[start].CanBreakBefore)
        {
            start--;
        }
        var (charactersAbove, characters) = (start - startAbove, end - start);
        return charactersAbove > characters ? start : null;
    }

    /// <summary>
    /// For a line that would begin with one character and a punctuation mark: returns the start of this character's word, on the line above. Null if
    /// the line stays as it is. The word is assumed to have two characters, or three with an ending.
    /// </summary>
    private int? StartWithWholeWord(int startAbove, int first, int end)
    {
        const string endings = "上下中后前时的了"; // if the line starts with one of these, two characters above belong to the word
        const string particles = "的了是"; // if the line above ends with one of these, the line already starts with a whole word
        var isBeforePunctuation = first + 1 < end && _chinesePunctuation.Contains(FirstCharacterOf(first + 1));
        if (!isBeforePunctuation || particles.Contains(FirstCharacterOf(first - 1)))
        {
            return null;
        }
        var start = first - (endings.Contains(FirstCharacterOf(first)) ? 2 : 1);
        return start > startAbove && _shaped.Clusters[start].CanBreakBefore && GetWidth(start, end) <= _format.Width ? start : null;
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
