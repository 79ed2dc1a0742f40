using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Describes to the battle rules what a skill summons.</summary>
/// <remarks>Members without a comment don't affect the battle.</remarks>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct SummonArg
{
    /// <summary>Id in the table of summoned units.</summary>
    public uint id;
    public uint Mark;
    public ushort SummonType;
    public ushort HeartbeatTime;
    /// <summary>Milliseconds until the summoned units disappear; 0 if they stay until they are defeated.</summary>
    public uint LastTime;
    public ushort AffectLength;
    public ushort AffectWidth;
    /// <summary>Id of the summoned hero in the hero table.</summary>
    public int SummonValue;
    public byte BattleType;
    public byte PropertyType;
    public byte Effect;
    /// <summary>Number of units to summon; 0 counts as 1.</summary>
    public byte Quantity;
    public short Enhance;
    public short HpPercent;
    public ushort SubType;
    public short PositionType;
    public short buffNum;
    public Array3<uint> BufferID;
}
