using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>What became of something that a player did.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_OPERATION_CONFIRM
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public int id;
    public int type;
    public int error;
}
