using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>A unit or a player's home moves. By type:</summary>
/// <remarks>
/// A unit goes from Pos by Target within the time; a hundredth of a world unit is a halt. value: the home on whose ground it stands
/// now, 0 for the same as before. A home before the start takes the side NewDir, Pos being the way there in cells; in the battle, with
/// dir equal to NewDir, it flies in, and value is the way from where it waited to where it touches the others. A building that turns
/// with its home goes by Target.
/// </remarks>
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
