namespace Vantor.Sys.WorldMap.Data;

/// <summary>The purpose of a march or a jump, which decides what happens on arrival.</summary>
public enum EPathSource
{
    /// <summary>A path that only this client knows. The server doesn't confirm its end.</summary>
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
