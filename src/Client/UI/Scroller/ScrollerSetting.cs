namespace Vantor.UI.Scroller;

/// <summary>The settings of a list.</summary>
/// <param name="FillsView">Whether the content is as long as the view even with few rows.</param>
/// <param name="Loops">Whether the first row follows after the last one. Such a list has no end, and therefore no scroll bar.</param>
/// <param name="Snap">How a cell moves to its place when the list stops; null if the list stays where it is.</param>
public sealed record ScrollerSetting(
    bool IsHorizontal = false,
    float Spacing = 0,
    Padding Padding = default,
    bool FillsView = false,
    bool Loops = false,
    ScrollBarVisibility ScrollBar = ScrollBarVisibility.WhenNeeded,
    ListSnap? Snap = null);
