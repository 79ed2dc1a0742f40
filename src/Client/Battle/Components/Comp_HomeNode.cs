namespace Vantor.Battle.Components;

/// <summary>A player's home.</summary>
public sealed class Comp_HomeNode : IAutoReset
{
    public readonly List<int> buildingMarkIDs = [];

    public void Reset() => buildingMarkIDs.Clear();
}
