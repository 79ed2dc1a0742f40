using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a unit or building appears.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_CREATE_ENTITY
{
    public ushort usSize;
    public ushort usType;
    public int fps;
    public int id;
    public int armyId;
    public int tableId;
    public long hp;
    public long totalHp;
    public int playerId;
    public int posX;
    public int posY;
    public int type;
    public int dir;
    public int energy;
    public int curEnergy;
    public int arg;
}
