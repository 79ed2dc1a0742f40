using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>What a skill can summon.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct SummonArg
{
    public uint id;
    public uint Mark;
    public ushort SummonType;
    public ushort HeartbeatTime;
    public uint LastTime;
    public ushort AffectLength;
    public ushort AffectWidth;
    public int SummonValue;
    public byte BattleType;
    public byte PropertyType;
    public byte Effect;
    public byte Quantity;
    public short Enhance;
    public short HpPercent;
    public ushort SubType;
    public short PositionType;
    public short buffNum;
    public Array3<uint> BufferID;
}
