namespace Vantor.Battle.Components;

/// <summary>A player's home, and what stands on it.</summary>
public sealed class Comp_HomeNode : IAutoReset
{
    public readonly List<int> buildingMarkIDs = [];
    public readonly List<int> plotMarkIDs = [];

    /// <summary>Soldiers and summoned ones as well, who stay here also when they have fallen.</summary>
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
