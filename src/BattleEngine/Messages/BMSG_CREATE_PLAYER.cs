using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a player enters the battle.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_CREATE_PLAYER
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public int id;
    public long totalHp;
    public short camp;
    public short dir;
}
