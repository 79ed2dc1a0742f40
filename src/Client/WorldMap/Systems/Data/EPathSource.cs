namespace Vantor.Sys.WorldMap.Data;

/// <summary>Why somebody is on his way, and so what follows when he arrives.</summary>
public enum EPathSource
{
    /// <summary>The client has made the path up; no server confirms its end.</summary>
    Client = 0,
    Server = 1,
    ToTarget = 2,
    ToHome = 3,
    ToNPC = 4,
    ToMonster = 5,
    ToTreasure = 6,
    ToTransferNpc = 7,
    ToTransferSnakeCaptain = 8,
    ToTransferMonster = 9,
}
