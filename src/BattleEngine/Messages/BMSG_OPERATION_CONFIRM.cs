using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: the result of a player's action.</summary>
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
