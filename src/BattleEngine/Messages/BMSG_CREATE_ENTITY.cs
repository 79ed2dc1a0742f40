using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a unit appears, such as a hero or a building. Names of messages call a unit an entity.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_CREATE_ENTITY
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the event begins, not a rate.</summary>
    public int fps;
    /// <summary>Id of the unit in this battle. All later messages about the unit contain it.</summary>
    public int id;
    /// <summary>Id of the unit's army; for a building, the building's own id on the island.</summary>
    public int armyId;
    /// <summary>Id in the hero table or the building table.</summary>
    public int tableId;
    /// <summary>Current health.</summary>
    public long hp;
    /// <summary>Maximum health.</summary>
    public long totalHp;
    /// <summary>The player's number in the battle, not the user id.</summary>
    public int playerId;
    /// <summary>Column of the unit's cell on the field, or of a building's first cell.</summary>
    public int posX;
    /// <summary>Row of the unit's cell on the field, or of a building's first cell.</summary>
    public int posY;
    /// <summary><see cref="UnitKind.Building"/>, or <see cref="UnitKind.Hero"/> for all other kinds of units.</summary>
    public int type;
    /// <summary>The <see cref="Side"/> of the field on which the player's island lies.</summary>
    public int dir;
    /// <summary>Maximum energy in points.</summary>
    public int energy;
    /// <summary>Current energy in points.</summary>
    public int curEnergy;
    /// <summary>1 for a soldier, 2 for a summoned unit, 0 for a hero. For a building, 1 if the heroes stationed there guard it, 0 if they set out and attack.</summary>
    public int arg;
}
