using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>A unit or a player's home moves.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_ENTITY_MOVE
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public int endFps;
    public int time;
    public int playerId;
    public short camp;
    public short dir;
    public int id;
    public int type;
    public int value;
    public int targetId;
    public int targetCamp;
    public int moveTag;
    public int PosX;
    public int PosY;
    public int TargetX;
    public int TargetY;
    public short NewDir;
}
