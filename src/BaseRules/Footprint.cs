using System.Numerics;
using System.Runtime.CompilerServices;

namespace Vantor.Game.Map;

/// <summary>The cells that a building covers. The ends are exclusive.</summary>
public readonly record struct Footprint(int X, int Y, int EndX, int EndY)
{
    /// <summary>The four rows of cells next to the building, without the corners.</summary>
    public FourSides Sides
    {
        get
        {
            var sides = default(FourSides);
            sides[0] = new GridSide("left", X - 1, Y, StepX: 0, StepY: 1, Length: EndY - Y);
            sides[1] = new GridSide("down", X, Y - 1, StepX: 1, StepY: 0, Length: EndX - X);
            sides[2] = new GridSide("right", EndX, Y, StepX: 0, StepY: 1, Length: EndY - Y);
            sides[3] = new GridSide("top", X, EndY, StepX: 1, StepY: 0, Length: EndX - X);
            return sides;
        }
    }

    public static Footprint At(Vector2 pos, Vector2 size)
    {
        var (x, y) = ((int)MathF.Round(pos.X), (int)MathF.Round(pos.Y));
        return new(x, y, x + (int)MathF.Round(size.X), y + (int)MathF.Round(size.Y));
    }

    [InlineArray(4)]
    public struct FourSides
    {
        private GridSide _first;
    }
}
