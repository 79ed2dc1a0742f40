namespace Vantor.Sys.WorldMap.Data;

/// <summary>The purpose of a march or a jump. It decides what happens on arrival. In a jump, an island disappears and appears at its target.</summary>
public enum EPathSource
{
    /// <summary>No purpose. The march then ends without a confirmation by the server.</summary>
    Client = 0,

    /// <summary>A monster marches against NPCs of the world map during a siege.</summary>
    Server = 1,

    /// <summary>
    /// The player's island sails to a point. If the player chose a treasure or a strong monster in a panel, the target's menu opens on arrival.
    /// </summary>
    ToTarget = 2,

    /// <summary>The player's island sails to the island of another player.</summary>
    ToHome = 3,

    /// <summary>The player's island sails to an NPC.</summary>
    ToNPC = 4,

    /// <summary>The player's island sails to a monster.</summary>
    ToMonster = 5,

    /// <summary>The player's island sails to a treasure.</summary>
    ToTreasure = 6,

    /// <summary>The player's island jumps to an NPC.</summary>
    ToTransferNpc = 7,

    /// <summary>The player's island jumps to the captain of the team, to follow the captain.</summary>
    ToTransferSnakeCaptain = 8,

    /// <summary>The player's island jumps to a monster.</summary>
    ToTransferMonster = 9,
}
