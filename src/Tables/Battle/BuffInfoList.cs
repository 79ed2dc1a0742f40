namespace Vantor.Data.Scheme.Info;

/// <summary>Table of buffs: effects on a unit in battle, harmful ones included.</summary>
[Table("Buff.txt")]
public sealed class BuffInfoList
{
    [Unread] public List<int> baseEffect;
    public Dictionary<int, BuffInfo> _List;
}

/// <summary>A buff: its effects, its duration, and how it stacks.</summary>
public sealed class BuffInfo
{
    [RowId] public int BuffId;
    [Unread] public int Mark;
    [TextId] public int NameId;
    /// <summary>Text id of the description.</summary>
    [TextId] public int TextId;
    [Unread] public byte DisplayType;
    /// <summary>2 for a harmful buff; any other value for a good one.</summary>
    public byte Camp;
    [Unread] public byte MarchingType;
    [Unread] public int WarriorType;
    [Unread] public byte TargetFavorite;
    [Unread] public byte Mode;
    [Unread] public int Probability;
    [Unread] public int Delay;
    [Unread] public byte Remove;
    /// <summary>0 if the buff affects only the target; any other value if it also affects units around the target.</summary>
    public byte AreaEffect;
    /// <summary>Radius around the target in which units are affected, in thousandths of a cell.</summary>
    public int Range;
    [Unread] public int Angle;
    /// <summary>Maximum number of units that are affected around the target.</summary>
    public int MaxNum;
    /// <summary>Duration in milliseconds; 0 if the buff acts only once. Talents can also give a buff permanently.</summary>
    public int LastTime;
    [Unread] public int Immunity;
    /// <summary>Interval in milliseconds at which the buff changes health or energy, or gives another buff; 0 for no repetition.</summary>
    public int HeartbeatTime;
    /// <summary>Type of the buff. Buffs of one type usually look alike in battle.</summary>
    public byte Type;
    /// <summary>Up to five effects of the buff, each a value of the battle rules' BuffEffect.</summary>
    public List<byte> Effect;
    /// <summary>Strength of each effect in ten-thousandths; 0 to use the strength of the skill. For effect 36 (Binding), the id of another buff to give.</summary>
    public List<int> Enhance;
    /// <summary>For effects on health: points added regardless of the strength; below 0 for a loss.</summary>
    public List<int> Value;
    [Unread] public byte OverlapType;
    /// <summary>Maximum number of times that the buff can stack on one unit. Each time makes the buff stronger.</summary>
    public int OverlapNum;
    /// <summary>A unit keeps only the latest buff of a group; 0 for no group.</summary>
    public int Group;
    /// <summary>Increases the damage of critical hits, in ten-thousandths.</summary>
    public int Crit;
    [Unread] public byte Interrupt;
    /// <summary>Ids of up to ten buffs that this buff removes.</summary>
    public List<int> Dispel;
    /// <summary>
    /// For effects on health: which value is multiplied by <see cref="Enhance"/>. 0: none. 3: the maximum health of the unit with the buff. Any other
    /// number: the attack of the unit that gave the buff.
    /// </summary>
    public List<byte> DamageSource;
    [Unread] public List<byte> DamageType;
}
