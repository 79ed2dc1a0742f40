namespace Vantor.UI.Compents;

/// <summary>How a list arranges its cells: how many stand side by side, and which way it scrolls.</summary>
public enum InfiniteScrollViewConstraint
{
    /// <summary>Like <see cref="FixedColumnCount"/>, but the list's cellSize must be set.</summary>
    Flexible = 0,

    /// <summary>Scrolls vertically. The list's constraintCount is the number of columns.</summary>
    FixedColumnCount = 1,

    /// <summary>Scrolls horizontally. The list's constraintCount is the number of rows.</summary>
    FixedRowCount = 2,

    /// <summary>Scrolls horizontally, with as many rows as fit.</summary>
    FixedHeight = 3,

    /// <summary>Scrolls vertically, with as many columns as fit.</summary>
    FixedWidth = 4,
}
