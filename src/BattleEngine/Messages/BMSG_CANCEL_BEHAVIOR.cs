using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: units are interrupted in what they are doing.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_CANCEL_BEHAVIOR
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public byte dataLen;
    public Array20<int> id;
}
