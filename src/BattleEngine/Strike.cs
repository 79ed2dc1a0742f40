namespace Vantor.BattleEngine;

/// <summary>A blow on its way to those whom it will hit.</summary>
internal sealed class Strike
{
    public const int Most = 20;

    public readonly Unit[] Targets = new Unit[Most];
    /// <summary>Milliseconds until each of them is hit; below 0 afterwards.</summary>
    public readonly int[] Times = new int[Most];

    public int Count { get; set; }

    /// <summary>Milliseconds until it leaves the hand; before that it can be broken off.</summary>
    public int Swing { get; set; }

    public Unit Striker { get; set; } = null!;

    public Skill Skill { get; set; } = null!;

    public long Power { get; set; }
}
