using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a hero has fallen, and can enter again after <c>time</c> milliseconds.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_REVIVI_HERO
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public int endFps;
    public int id;
    public int time;
    public int playerId;
}
