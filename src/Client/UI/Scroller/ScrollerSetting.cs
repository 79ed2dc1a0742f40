namespace Vantor.UI.Scroller;

/// <summary>How a list runs.</summary>
public readonly record struct ScrollerSetting(bool IsHorizontal = false, float Spacing = 0, Padding Padding = default, bool Snaps = false);
