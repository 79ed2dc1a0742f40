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
    public int Mark;
    [TextId] public int NameId;
    [TextId] public int TextId;
    public byte DisplayType;
    public byte Camp;
    public byte MarchingType;
    public int WarriorType;
    public byte TargetFavorite;
    public byte Mode;
    public int Probability;
    public int Delay;
    public byte Remove;
    public byte AreaEffect;
    public int Range;
    public int Angle;
    public int MaxNum;
    public int LastTime;
    public int Immunity;
    public int HeartbeatTime;
    public byte Type;
    public List<byte> Effect;
    public List<int> Enhance;
    public List<int> Value;
    public byte OverlapType;
    public int OverlapNum;
    public int Group;
    public int Crit;
    public byte Interrupt;
    public List<int> Dispel;
    public List<byte> DamageSource;
    public List<byte> DamageType;
}
