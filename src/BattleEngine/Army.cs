namespace Vantor.BattleEngine;

/// <summary>Units of one player that enter together: a hero, alone or with soldiers; a single reserve soldier; or a single summoned unit.</summary>
internal sealed class Army(Player player, in ArmyArg arg, UnitKind kind)
{
    /// <summary>The value of <see cref="TimeUntilReady"/> for an army that can't enter again.</summary>
    public const int Never = int.MaxValue;

    public readonly Player Player = player;
    /// <summary>The army's settings, such as its level.</summary>
    public readonly ArmyArg Arg = arg;
    public readonly UnitKind Kind = kind;
    /// <summary>The army's units on the field.</summary>
    public readonly List<Unit> Units = [];

    public int Id => Arg.id;

    /// <summary>Id of the building where the army is stationed; 0 for summoned units.</summary>
    public int BaseId { get; set; } = arg.baseId;

    /// <summary>Bonuses from the player's handbook for the army's hero.</summary>
    public RaceHandhookArg Handbook { get; init; }

    /// <summary>How many times the army has fallen.</summary>
    public int FallCount { get; set; }

    /// <summary>Milliseconds until the army can enter again; <see cref="Never"/> if it can't.</summary>
    public int TimeUntilReady { get; set; }

    /// <summary>Whether the army enters without an order from the player.</summary>
    public bool EntersWithoutOrder { get; set; }

    /// <summary>Whether the army can enter: it isn't on the field, and doesn't have to rest.</summary>
    public bool IsReady => Units.Count == 0 && TimeUntilReady <= 0;

    /// <summary>Summon energy needed to bring the army onto the field.</summary>
    public int Cost => SharedBattleRules.PriceAfterFalls(Arg.cost, FallCount);
}
