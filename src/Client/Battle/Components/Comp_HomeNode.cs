namespace Vantor.Battle.Components;

/// <summary>A player's island, with the entity ids of its buildings and of the player's heroes.</summary>
public sealed class Comp_HomeNode : IAutoReset
{
    /// <summary>Entity ids of the buildings on the island.</summary>
    public readonly List<int> buildingMarkIDs = [];

    /// <summary>Entity ids of the plots on the island.</summary>
    public readonly List<int> plotMarkIDs = [];

    /// <summary>Entity ids of the player's heroes, soldiers and summoned units. Only heroes are removed when they die or leave.</summary>
    public readonly List<int> heroMarkIDs = [];

    /// <summary>Entity id of the core; 0 if the island has none.</summary>
    public int coreBuildinMarkID;

    public void Reset()
    {
        coreBuildinMarkID = 0;
        buildingMarkIDs.Clear();
        plotMarkIDs.Clear();
        heroMarkIDs.Clear();
    }
}
