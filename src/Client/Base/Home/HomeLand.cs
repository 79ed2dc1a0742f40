using Vantor.Game.Building;

namespace Vantor.Game.Map;

/// <summary>The island under a base: as large as the usable square, with plants wherever nothing is built.</summary>
public sealed class HomeLand : Component
{
    /// <summary>For fights, in which islands meet that bring their own ground.</summary>
    public const int OpenSea = 0;

    public Mesh? Tree;
    public Mesh? Flower;
    public Mesh? Grass;
    public Mesh? Rock;

    /// <summary>Shows the island for so many cells along a side.</summary>
    public void Show(int side)
    {
        BuildingController.Show(Owner, "OpenSea", side == OpenSea);
        foreach (var size in (ReadOnlySpan<int>)[42, 46, 50, 54, 58])
        {
            BuildingController.Show(Owner, $"Land{size}", size == side);
        }
    }
}
