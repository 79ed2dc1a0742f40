using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: an army joins the running battle.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_CREATE_ARMY
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    public int armyId;
    /// <summary>Id of the army's hero or soldier in the hero table.</summary>
    public int tableId;
    /// <summary>The player's number in the battle, not the user id.</summary>
    public int playerId;
    /// <summary>Level of the hero or soldier.</summary>
    public int lv;
    public int star;
    /// <summary>What the army consists of, a <see cref="UnitKind"/>.</summary>
    public short type;
}
