using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Message: a hero has left the field, and must rest before returning.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BMSG_REVIVI_HERO
{
    /// <summary>Size of the message in bytes.</summary>
    public ushort usSize;
    /// <summary>Kind of the message, a <see cref="BMsgTypes"/>.</summary>
    public ushort usType;
    /// <summary>Number of the frame in which the event begins, not a rate.</summary>
    public int fps;
    /// <summary>Number of the frame in which the event ends.</summary>
    public int endFps;
    /// <summary>Id of the hero's army.</summary>
    public int id;
    /// <summary>Milliseconds until the hero can enter again, at most until the battle ends.</summary>
    public int time;
    /// <summary>The player's number in the battle, not the user id.</summary>
    public int playerId;
}
