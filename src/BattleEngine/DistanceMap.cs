namespace Vantor.BattleEngine;

/// <summary>The cost of the way from each cell to one target. A straight step costs 10.</summary>
/// <param name="cells">Number of cells on the field.</param>
internal sealed class DistanceMap(int cells)
{
    /// <summary>The cost of a cell from which no way leads to the target.</summary>
    public const int Unreachable = int.MaxValue;

    /// <summary>The cost by index of the cell.</summary>
    public readonly int[] Costs = new int[cells];

    /// <summary>The unit to which the ways lead; null only before the first use.</summary>
    public Unit? Target { get; set; }

    /// <summary>Whether the ways are for the defenders' units. Attackers have other ways, since only enemies' buildings block a unit.</summary>
    public bool IsForDefenders { get; set; }

    /// <summary>The target's cell when the costs were calculated.</summary>
    public int TargetCell { get; set; }

    /// <summary>The field's version when the costs were calculated. Each change of the obstacles raises the field's version.</summary>
    public int Version { get; set; }

    /// <summary>The frame in which the costs were calculated.</summary>
    public int Frame { get; set; }

    /// <summary>The frame in which a unit last used the costs.</summary>
    public int LastUse { get; set; }
}
