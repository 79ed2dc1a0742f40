namespace Vantor.BattleEngine;

/// <summary>The cost of the way from each cell to one target, for the units of one side. A straight step costs 10.</summary>
internal sealed class DistanceMap(int cells)
{
    public const int Unreachable = int.MaxValue;

    public readonly int[] Costs = new int[cells];

    public Unit? Target { get; set; }

    public bool IsForDefenders { get; set; }

    /// <summary>The target's cell when the costs were calculated.</summary>
    public int TargetCell { get; set; }

    /// <summary>The field's version when the costs were calculated.</summary>
    public int Version { get; set; }

    /// <summary>The frame in which the costs were calculated.</summary>
    public int Frame { get; set; }

    /// <summary>The frame in which a unit last used the costs.</summary>
    public int LastUse { get; set; }
}
