using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a player casts a spell.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_RELEASE_MAGIC
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public int endFps;
    public int skillId;
    public int magicId;
    public int posX;
    public int posY;
    public int tPosX;
    public int tPosY;
    public int direct;
    public int playerIndex;
}
