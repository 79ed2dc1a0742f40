namespace Vantor.Battle.Components;

/// <summary>A player's island, with the numbers of everything on it.</summary>
public sealed class Comp_HomeNode : IAutoReset
{
    /// <summary>Mark ids of the buildings on the island.</summary>
    public readonly List<int> buildingMarkIDs = [];

    /// <summary>Mark ids of the plots on the island.</summary>
    public readonly List<int> plotMarkIDs = [];

    /// <summary>Includes soldiers and summoned entities, which stay in the list when they have fallen.</summary>
    public readonly List<int> heroMarkIDs = [];
    public int coreBuildinMarkID;

    public void Reset()
    {
        coreBuildinMarkID = 0;
        buildingMarkIDs.Clear();
        plotMarkIDs.Clear();
        heroMarkIDs.Clear();
    }
}
