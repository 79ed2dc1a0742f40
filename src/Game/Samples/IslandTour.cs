using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>The developer scene: the island with its interface, and everything on it that moves.</summary>
internal sealed class IslandTour
{
    public const string Scene = "island";

    public IslandTour()
    {
        var island = new Island();
        _ = new IslandInterface(island.Models);
    }
}
