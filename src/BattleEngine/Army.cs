namespace Vantor.BattleEngine;

/// <summary>A hero, soldiers or summoned units of one player, who enter and fall together.</summary>
internal sealed class Army(Player player, in ArmyArg arg, UnitKind kind)
{
    /// <summary>The rest of those who can't come again.</summary>
    public const int ForGood = int.MaxValue;

    public readonly Player Player = player;
    public readonly ArmyArg Arg = arg;
    public readonly UnitKind Kind = kind;
    /// <summary>Those on the field.</summary>
    public readonly List<Unit> Units = [];

    public int Id => Arg.id;

    /// <summary>The building at which it enters.</summary>
    public int BaseId { get; set; } = arg.baseId;

    /// <summary>What its hero has from the handbook.</summary>
    public RaceHandhookArg Handbook { get; init; }

    /// <summary>How often it has fallen.</summary>
    public int Falls { get; set; }

    /// <summary>Milliseconds until it can enter again.</summary>
    public int Rest { get; set; }

    /// <summary>It enters without anyone's order.</summary>
    public bool IsOnItsOwn { get; set; }

    public bool IsReady => Units.Count == 0 && Rest <= 0;

    /// <summary>What it takes to bring it onto the field: more with every fall. The cards reckon alike.</summary>
    public int Cost => Math.Min(Arg.cost * (10 + (6 * Math.Min(Falls, 10))) / 10, 750);
}
