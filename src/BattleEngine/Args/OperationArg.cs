using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>A player's order, such as to send a hero onto the field.</summary>
/// <remarks>Members without a comment don't affect the battle.</remarks>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct OperationArg
{
    /// <summary>Number of the frame in which the order is carried out, not a rate.</summary>
    public int fps;
    /// <summary>Id of the hero's army.</summary>
    public int id;
    /// <summary>1 to send the hero onto the field, 2 to give up.</summary>
    public int type;
    public int posX;
    public int posY;
    /// <summary>X coordinate of the point at which the hero enters, in thousandths of a world unit.</summary>
    public int tPosX;
    /// <summary>Y coordinate of the point at which the hero enters, in thousandths of a world unit.</summary>
    public int tPosY;
    /// <summary>User id of the player.</summary>
    public ulong playerId;
}
