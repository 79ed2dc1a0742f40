using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a unit, a building or an island moves. The type decides what the other fields mean.</summary>
/// <remarks>
/// Unit: moves from Pos by Target within <c>time</c>. A distance of a hundredth of a world unit means that it stops.
/// <c>value</c> is the island on whose ground the unit is now, or 0 if that hasn't changed.
/// Building: moves by Target when its island turns.
/// Island before the start: moves by Pos cells to the side NewDir.
/// Island in the battle, with dir equal to NewDir: flies in. <c>value</c> is the distance from where it waited to where it touches the others.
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
