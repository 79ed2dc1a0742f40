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
    /// <summary>Number of the frame in which this happens, not a rate.</summary>
    public int fps;
    /// <summary>Number of the frame in which it is over.</summary>
    public int endFps;
    /// <summary>Id of the skill that shows the spell.</summary>
    public int skillId;
    /// <summary>Id of the spell at its level.</summary>
    public int magicId;
    /// <summary>First position of the spell, in thousandths of a world unit, like <see cref="posY"/>.</summary>
    public int posX;
    public int posY;
    /// <summary>Second position of a spell that has two, like <see cref="tPosY"/>.</summary>
    public int tPosX;
    public int tPosY;
    public int direct;
    /// <summary>The battle's number for the player, not the user id.</summary>
    public int playerIndex;
}
