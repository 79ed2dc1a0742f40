namespace Vantor.UI.Scroller;

/// <summary>How a list runs.</summary>
/// <param name="FillsView">Few rows still make a content as long as the view.</param>
/// <param name="Loops">After the last row comes the first one again. There is no end, then, that a scroll bar could show.</param>
/// <param name="Snap">How a cell comes to its place when the list comes to rest. Without it the list stays where it is.</param>
public sealed record ScrollerSetting(
    bool IsHorizontal = false,
    float Spacing = 0,
    Padding Padding = default,
    bool FillsView = false,
    bool Loops = false,
    ScrollBarVisibility ScrollBar = ScrollBarVisibility.WhenNeeded,
    ListSnap? Snap = null);
