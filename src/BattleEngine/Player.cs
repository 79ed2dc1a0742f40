namespace Vantor.BattleEngine;

/// <summary>A player in the battle, with an island and armies.</summary>
internal sealed class Player(in PlayerArg arg)
{
    /// <summary>The value of <see cref="PlayerArg.camp"/> for defenders.</summary>
    public const int DefenderCamp = 1;

    /// <summary>Greatest number of <see cref="Auras"/>, the length of <see cref="PlayerArg.raceAuraBuffIds"/>.</summary>
    public const int MaxAuras = 8;

    public readonly PlayerArg Arg = arg;
    public readonly List<Unit> Buildings = [];
    public readonly List<Army> Armies = [];
    /// <summary>Ids of the buffs that the player's heroes have because of their races.</summary>
    public int[] Auras { get; private set; } = ((ReadOnlySpan<int>)arg.raceAuraBuffIds)[..Math.Clamp(arg.raceAuraBuffNum, 0, MaxAuras)].ToArray();

    /// <summary>Bonuses from the hero handbook, for all heroes, soldiers and summoned units of the player.</summary>
    public PlayerHandhookArg Handbook;

    /// <summary>For a defender: 1 if the heroes wait for the player's orders, 0 if they enter without orders; null to use the setting of each army.</summary>
    public short? CreateType { get; set; }

    /// <summary>The player's number in the battle. Messages use it for the player's island as well.</summary>
    public int Id => Arg.id;

    public long UserId => Arg.playerId;

    public bool IsDefender => Arg.camp == DefenderCamp;

    /// <summary>Where the player's island lies on the field.</summary>
    public Side Side { get; set; } = (Side)arg.dir;

    /// <summary>By how many quarter turns the island is turned to the left.</summary>
    public int QuarterTurns { get; set; } = arg.angle / 90;

    /// <summary>Whether the player has joined the battle. The client is told at the same moment.</summary>
    public bool HasJoined { get; set; }

    /// <summary>The frame in which the player's island begins to fly towards the others; -1 until the client has set it.</summary>
    public int StartFrame { get; set; } = -1;

    public IslandState IslandState { get; set; }

    public bool HasGivenUp { get; set; }

    /// <summary>Milliseconds until the player's island arrives.</summary>
    public int TimeUntilArrival { get; set; }

    /// <summary>Energy for bringing armies onto the field, in thousandths of a point.</summary>
    public int SummonEnergy { get; set; }

    /// <summary>Whether the player's core has lost health that hasn't been reported to the client yet.</summary>
    public bool HasUnreportedCoreHealth { get; set; }

    /// <summary>Whether the player entered the battle with a core, or with a hero who must be defeated like one. Either may have fallen since.</summary>
    public bool HadCore => Buildings.Exists(static building => building.IsCore) || Armies.Exists(static army => army.Arg.core == 1);

    /// <summary>The damage that the player has done to the cores of others.</summary>
    public long CoreDamage { get; set; }

    public void SetAuras(ReadOnlySpan<int> buffs) => Auras = buffs.ToArray();

    public bool IsEnemyOf(Player other) => IsDefender != other.IsDefender;
}
