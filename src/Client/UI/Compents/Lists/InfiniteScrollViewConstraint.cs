namespace Vantor.UI.Compents;

/// <summary>How a list arranges its cells: how many stand side by side, and which way it scrolls.</summary>
public enum InfiniteScrollViewConstraint
{
    /// <summary>Scrolls down; the cell size must be given.</summary>
    Flexible = 0,
    FixedColumnCount = 1,

    /// <summary>Scrolls across.</summary>
    FixedRowCount = 2,

    /// <summary>Scrolls across, with as many rows as find room.</summary>
    FixedHeight = 3,

    /// <summary>Scrolls down, with as many columns as find room.</summary>
    FixedWidth = 4,
}
