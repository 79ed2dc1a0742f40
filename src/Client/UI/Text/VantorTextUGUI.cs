using System.Collections;

namespace Vantor.UITxt;

/// <summary>A label whose text can appear character by character. The label also reports which part of the text is below the pointer.</summary>
[ForContent]
public sealed class VantorTextUGUI : Label, IPointerClick, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    /// <summary>The character that stands for a picture in the shown text.</summary>
    private const char _picture = '\uFFFC';

    /// <summary>Whether characters raise <see cref="onCharacterSelection"/>.</summary>
    public bool intersectCharacter;

    /// <summary>Whether pictures raise <see cref="onSpriteSelection"/>.</summary>
    public bool intersectSprite;

    /// <summary>Whether words raise <see cref="onWordSelection"/>.</summary>
    public bool intersectWord;

    /// <summary>Whether lines raise <see cref="onLineSelection"/>.</summary>
    public bool intersectLine;

    /// <summary>Whether links raise <see cref="onLinkSelection"/>.</summary>
    public bool intersectLink;

    /// <summary>Whether a long press raises <see cref="onLongPress"/>.</summary>
    public bool longPress;

    /// <summary>Whether the text appears character by character when the label is first shown.</summary>
    public bool autoPlay;

    /// <summary>Whether a text that appears character by character starts again after its end.</summary>
    public bool loop;

    /// <summary>Seconds between two characters.</summary>
    public float timeInterval = 0.05f;

    /// <summary>Seconds that a finger must be down for a long press.</summary>
    public float pressTime = 0.35f;

    /// <summary>Index of the first character of the last word that was reported; -1 for none.</summary>
    private int m_lastWordIndex = -1;

    /// <summary>Index of the last line that was reported; -1 for none.</summary>
    private int m_lastLineIndex = -1;

    /// <summary>Shows one character after another; null while the whole text is visible.</summary>
    private Routine? _appearing;

    /// <summary>Raises <see cref="onLongPress"/> when the finger has been down for <see cref="pressTime"/>.</summary>
    private Routine? _pressing;

    /// <summary>The layout of the text that is appearing character by character.</summary>
    private TextLayout? _appearingLayout;

    /// <summary>Raised for the character below the pointer.</summary>
    public Listeners<TextSelection> onCharacterSelection { get; } = new();

    /// <summary>Raised for the picture below the pointer.</summary>
    public Listeners<TextSelection> onSpriteSelection { get; } = new();

    /// <summary>Raised for the word below the pointer, but never twice in a row for the same word.</summary>
    public Listeners<TextSelection> onWordSelection { get; } = new();

    /// <summary>Raised for the line below the pointer, but never twice in a row for the same line.</summary>
    public Listeners<TextSelection> onLineSelection { get; } = new();

    /// <summary>Raised for the link below the pointer, separately for each action, such as the press and the click.</summary>
    public Listeners<TextSelection> onLinkSelection { get; } = new();

    /// <summary>Raised when a finger has been down for <see cref="pressTime"/>; the argument is the whole text.</summary>
    public Listeners<string> onLongPress { get; } = new();

    /// <summary>Shows the text character by character, from the beginning.</summary>
    public void PlayTeletyper()
    {
        StopTeletyper();
        _appearing = StartRoutine(TelePlay());
    }

    /// <summary>Stops <see cref="PlayTeletyper"/>, and shows the whole text.</summary>
    public void StopTeletyper()
    {
        _appearing?.Stop();
        _appearing = null;
        VisibleCharacters = int.MaxValue;
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer) => HandlePointer(PointerType.CLICK, pointer);

    void IPointerEnter.OnPointerEnter(PointerEvent pointer) => HandlePointer(PointerType.ENTER, pointer);

    void IPointerExit.OnPointerExit(PointerEvent pointer) => HandlePointer(PointerType.EXIT, pointer);

    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        HandlePointer(PointerType.DOWN, pointer);
        if (longPress)
        {
            _pressing?.Stop();
            _pressing = StartRoutine(LongPress());
        }
    }

    void IPointerUp.OnPointerUp(PointerEvent pointer)
    {
        HandlePointer(PointerType.UP, pointer);
        _pressing?.Stop();
    }

    protected override void Started()
    {
        if (autoPlay)
        {
            PlayTeletyper();
        }
    }

    /// <summary>Shows the whole text, because hiding the label has stopped its appearance.</summary>
    protected override void Deactivated() => StopTeletyper();

    /// <summary>Shows the whole text at once if the text, its format or its size has changed while it was appearing.</summary>
    protected override void Frame()
    {
        if (_appearing != null && Layout != _appearingLayout)
        {
            StopTeletyper();
        }
    }

    private IEnumerator TelePlay()
    {
        _appearingLayout = Layout;
        for (var count = 0; ; count++)
        {
            var length = PlainText.Length;
            if (count > length)
            {
                if (!loop)
                {
                    break;
                }
                count = 0;
            }
            VisibleCharacters = count;
            yield return Wait.Seconds(timeInterval);
        }
        _appearing = null;
        VisibleCharacters = int.MaxValue;
    }

    private IEnumerator LongPress()
    {
        yield return Wait.Seconds(pressTime);
        onLongPress.Invoke(Text);
    }

    private void HandlePointer(PointerType action, PointerEvent pointer)
    {
        var point = RectTransform.FromScreen(pointer.Position);
        if (!RectTransform.Rect.Contains(point))
        {
            return;
        }
        if (CharacterAt(point) is >= 0 and var character)
        {
            ReportCharacter(action, character);
            ReportSprite(action, character);
            ReportWord(action, character);
            ReportLine(action, character);
        }
        ReportLink(action, point);
    }

    /// <summary>Whether a character is neither a space nor still to appear.</summary>
    private bool IsVisible(int index) => index < VisibleCharacters && !char.IsWhiteSpace(PlainText[index]);

    private void ReportCharacter(PointerType action, int index)
    {
        if (intersectCharacter && IsVisible(index) && PlainText[index] != _picture)
        {
            onCharacterSelection.Invoke(new(action, PlainText[index].ToString(), index));
        }
    }

    private void ReportSprite(PointerType action, int index)
    {
        if (intersectSprite && IsVisible(index) && PlainText[index] == _picture)
        {
            onSpriteSelection.Invoke(new(action, PlainText[index].ToString(), index));
        }
    }

    private void ReportWord(PointerType action, int index)
    {
        if (intersectWord && WordAt(PlainText, index) is (var first, var end) && first < end && first != m_lastWordIndex)
        {
            m_lastWordIndex = first;
            onWordSelection.Invoke(new(action, PlainText[first..end], first));
        }
    }

    private void ReportLine(PointerType action, int index)
    {
        if (intersectLine && LineAt(index) is var line && line != m_lastLineIndex)
        {
            m_lastLineIndex = line;
            var (first, end) = Layout.LineCharacters(line);
            onLineSelection.Invoke(new(action, PlainText[first..end], first));
        }
    }

    private void ReportLink(PointerType action, Vector2 point)
    {
        if (intersectLink && LinkAt(point) is { } link)
        {
            onLinkSelection.Invoke(new(action, PlainText[link.Start..link.End], link.Start, link.Target, Links.ToList().IndexOf(link)));
        }
    }

    private int LineAt(int character)
    {
        var line = 0;
        while (line < LineCount - 1 && Layout.LineCharacters(line).End <= character)
        {
            line++;
        }
        return line;
    }

    /// <summary>Returns where the word around a character begins and ends. Both are the same if the character isn't part of a word.</summary>
    private static (int First, int End) WordAt(string text, int index)
    {
        var first = index;
        var end = index;
        while (first > 0 && char.IsLetterOrDigit(text[first - 1]) && char.IsLetterOrDigit(text[index]))
        {
            first--;
        }
        while (end < text.Length && char.IsLetterOrDigit(text[end]))
        {
            end++;
        }
        return (first, end);
    }
}
