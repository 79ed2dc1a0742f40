namespace Vantor.BattleEngine;

/// <summary>One who takes part, with his home and his armies.</summary>
internal sealed class Player(in PlayerArg arg)
{
    public const int Defends = 1;

    public readonly PlayerArg Arg = arg;
    public readonly List<Unit> Buildings = [];
    public readonly List<Army> Armies = [];
    /// <summary>What weakens or strengthens all his heroes as long as the battle lasts.</summary>
    public int[] Auras { get; private set; } = ((ReadOnlySpan<int>)arg.raceAuraBuffIds)[..Math.Clamp(arg.raceAuraBuffNum, 0, 8)].ToArray();

    public PlayerHandhookArg Handbook;

    /// <summary>Whether he leads his armies: 1 if so. Null as long as what each army says holds.</summary>
    public short? CreateType { get; set; }

    /// <summary>In the messages: the player, and his home.</summary>
    public int Id => Arg.id;

    public long UserId => Arg.playerId;

    public bool IsDefender => Arg.camp == Defends;

    public Side Side { get; set; } = (Side)arg.dir;

    /// <summary>Quarter turns of the home to the left.</summary>
    public int Turns { get; set; } = arg.angle / 90;

    /// <summary>The others have been told of him.</summary>
    public bool IsKnown { get; set; }

    /// <summary>The frame at which he sets out; -1 as long as he hasn't said.</summary>
    public int StartFrame { get; set; } = -1;

    public Presence Presence { get; set; }

    /// <summary>Milliseconds until his home has arrived.</summary>
    public int Way { get; set; }

    /// <summary>With it he brings armies onto the field.</summary>
    public int SummonEnergy { get; set; }

    /// <summary>His cores have lost health since the game was told of it.</summary>
    public bool HasHurtCore { get; set; }

    /// <summary>He has or had something whose fall is his defeat.</summary>
    public bool HasCore => Buildings.Exists(static building => building.IsCore) || Armies.Exists(static army => army.Arg.core == 1);

    /// <summary>What he has done to the cores of others.</summary>
    public long CoreDamage { get; set; }

    public void SetAuras(ReadOnlySpan<int> buffs) => Auras = buffs.ToArray();

    public bool IsEnemyOf(Player other) => IsDefender != other.IsDefender;
}
