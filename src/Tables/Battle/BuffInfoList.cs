namespace Vantor.Data.Scheme.Info;

/// <summary>Effects that stay on a unit for a while.</summary>
[Table("Buff.txt")]
public sealed class BuffInfoList
{
    public List<int> baseEffect;
    public Dictionary<int, BuffInfo> _List;
}

public sealed class BuffInfo
{
    [RowId] public int BuffId;
    [Unread] public int Mark;
    [TextId] public int NameId;
    [TextId] public int TextId;
    [Unread] public byte DisplayType;
    /// <summary>2 harmful, all others good.</summary>
    public byte Camp;
    [Unread] public byte MarchingType;
    [Unread] public int WarriorType;
    [Unread] public byte TargetFavorite;
    [Unread] public byte Mode;
    [Unread] public int Probability;
    [Unread] public int Delay;
    [Unread] public byte Remove;
    /// <summary>0 for one unit, all others for those around it as well.</summary>
    public byte AreaEffect;
    /// <summary>Thousandths of a cell: how far around.</summary>
    public int Range;
    [Unread] public int Angle;
    /// <summary>The most units that get it then.</summary>
    public int MaxNum;
    /// <summary>Milliseconds; 0: it does its work once. Those of talents stay for good.</summary>
    public int LastTime;
    [Unread] public int Immunity;
    /// <summary>Milliseconds between two beats, at which health and energy change; 0 for none.</summary>
    public int HeartbeatTime;
    /// <summary>How it looks: a kind of buff that the game's behaviours know.</summary>
    public byte Type;
    /// <summary>What it does, up to five things: numbers of the rules' BuffEffect.</summary>
    public List<byte> Effect;
    /// <summary>Ten-thousandths, one for each effect; 0 for the Enhance of the skill that brings it. Effect 36 has the id of another buff here.</summary>
    public List<int> Enhance;
    /// <summary>Points, one for each effect: health that comes or goes besides.</summary>
    public List<int> Value;
    [Unread] public byte OverlapType;
    /// <summary>How often it can lie on the same unit, each time stronger.</summary>
    public int OverlapNum;
    /// <summary>Of a group only the latest stays; 0 for no group.</summary>
    public int Group;
    /// <summary>Ten-thousandths by which critical hits take more.</summary>
    public int Crit;
    [Unread] public byte Interrupt;
    /// <summary>Up to ten buffs that it ends.</summary>
    public List<int> Dispel;
    /// <summary>Of what health comes or goes, one for each effect: 0 nothing, 3 the holder's most health, all others the giver's attack.</summary>
    public List<byte> DamageSource;
    [Unread] public List<byte> DamageType;
}
