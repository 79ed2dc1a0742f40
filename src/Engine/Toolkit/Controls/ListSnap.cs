namespace Vantor.Engine;

/// <summary>How a <see cref="ListView"/> aligns a cell when scrolling slows down. Points are fractions, 0 to 1, of the view's or cell's length.</summary>
/// <param name="Speed">Scroll speed in canvas units per second below which the alignment begins.</param>
/// <param name="SearchPoint">Point of the view that decides which cell is aligned: the cell whose <paramref name="CellPoint"/> is nearest to it.</param>
/// <param name="TargetPoint">Point of the view to which the cell's <paramref name="CellPoint"/> is moved.</param>
/// <param name="CellPoint">Point of the cell that is aligned.</param>
/// <param name="WithSpacing">Whether the spacing after a cell counts as a part of the cell.</param>
/// <param name="Time">Duration of the movement in seconds.</param>
public sealed record ListSnap(
    float Speed = 100, float SearchPoint = 0, float TargetPoint = 0, float CellPoint = 0, bool WithSpacing = false,
    Ease Ease = Ease.OutCubic, float Time = 0.3f);
