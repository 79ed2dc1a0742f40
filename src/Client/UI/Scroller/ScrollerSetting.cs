namespace Vantor.UI.Scroller;

/// <summary>The settings of a list.</summary>
/// <param name="FillsView">Whether the content fills the visible area even if there are few rows.</param>
/// <param name="Loops">Whether the first row follows after the last one. Such a list has no scroll bar.</param>
/// <param name="Snap">How a row is aligned when scrolling slows down; null to align none.</param>
public sealed record ScrollerSetting(
    bool IsHorizontal = false,
    float Spacing = 0,
    Padding Padding = default,
    bool FillsView = false,
    bool Loops = false,
    ScrollBarVisibility ScrollBar = ScrollBarVisibility.WhenNeeded,
    ListSnap? Snap = null);
