using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a player casts a spell. These battle rules have no spells, so they never send it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_RELEASE_MAGIC
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the event begins, not a rate.</summary>
    public int fps;
    /// <summary>Number of the frame in which the event ends.</summary>
    public int endFps;
    /// <summary>Id of the skill whose animations and effects are shown for the spell.</summary>
    public int skillId;
    /// <summary>Id of the spell. Each level of a spell has an id of its own.</summary>
    public int magicId;
    /// <summary>X coordinate of the point where a moving spell begins, in thousandths of a world unit.</summary>
    public int posX;
    /// <summary>Y coordinate of the point where a moving spell begins, in thousandths of a world unit.</summary>
    public int posY;
    /// <summary>X coordinate of the point that a spell strikes, in thousandths of a world unit. Not used by moving spells.</summary>
    public int tPosX;
    /// <summary>Y coordinate of the point that a spell strikes, in thousandths of a world unit. Not used by moving spells.</summary>
    public int tPosY;
    /// <summary>The direction in which the spell moves: a <see cref="Side"/>.</summary>
    public int direct;
    /// <summary>The player's number in the battle, not the user id.</summary>
    public int playerIndex;
}
