using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: an army joins the running battle.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_CREATE_ARMY
{
    public ushort usSize;
    public ushort usType;
    public int armyId;
    public int tableId;
    public int playerId;
    public int lv;
    public int star;
    public short type;
}
