using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a value of several units has changed, for example their energy. For summon energy, the ids are those of players.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_SYNC_ENTITY_PROPERTY
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public short type;
    public byte dataLen;
    public Array20<int> ids;
    public Array20<int> value;
}
