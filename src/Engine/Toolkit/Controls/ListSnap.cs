namespace Vantor.Engine;

/// <summary>How a <see cref="ListView"/> comes to rest with a cell in its place. Points lie from 0 to 1 along the view or the cell.</summary>
/// <param name="Speed">It begins below this speed, in canvas units a second.</param>
/// <param name="Watch">The point of the view that chooses: the cell whose own point is nearest to it.</param>
/// <param name="Jump">The point of the view to which the cell comes.</param>
/// <param name="Center">The point of the cell that is meant.</param>
/// <param name="WithSpacing">The spacing behind a cell counts as a part of it.</param>
/// <param name="Time">In seconds.</param>
public sealed record ListSnap(
    float Speed = 100, float Watch = 0, float Jump = 0, float Center = 0, bool WithSpacing = false, Ease Ease = Ease.OutCubic, float Time = 0.3f);
