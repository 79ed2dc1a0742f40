using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: the battle rules have created an army of a single unit: a summoned unit, or a soldier who defends a building.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_CREATE_ARMY
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    public int armyId;
    /// <summary>Id of the soldier or summoned unit in the hero table.</summary>
    public int tableId;
    /// <summary>The player's number in the battle, not the user id.</summary>
    public int playerId;
    /// <summary>Level of the soldier or summoned unit.</summary>
    public int lv;
    public int star;
    /// <summary><see cref="UnitKind.Soldier"/> or <see cref="UnitKind.Summon"/>.</summary>
    public short type;
}
