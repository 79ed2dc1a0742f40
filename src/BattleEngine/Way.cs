namespace Vantor.BattleEngine;

/// <summary>The distances from all cells to one target, for the units of one side.</summary>
internal sealed class Way(int cells)
{
    public const int Unreachable = int.MaxValue;

    public readonly int[] Costs = new int[cells];

    public Unit? Target { get; set; }

    public bool IsForDefenders { get; set; }

    /// <summary>The target's cell when the distances were calculated. Version and Frame belong to the same moment.</summary>
    public int TargetCell { get; set; }

    public int Version { get; set; }

    public int Frame { get; set; }

    public int LastUse { get; set; }
}
