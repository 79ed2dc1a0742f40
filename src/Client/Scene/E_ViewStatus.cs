namespace Vantor.Controller.Scene;

/// <summary>The views: what fills the window behind the panels.</summary>
public enum E_ViewStatus
{
    /// <summary>No view, for example after the player has left the game.</summary>
    eNONE = 0,

    LOGIN = 1,

    /// <summary>The player's own island.</summary>
    HOME = 2,
    WORLD = 3,

    /// <summary>Any battle except those with the view <see cref="BATTLE_ARENA"/>.</summary>
    BATTLE_A = 4,

    /// <summary>A battle of the showdown or the Peak Arena.</summary>
    BATTLE_ARENA = 5,

    /// <summary>Not used.</summary>
    BATTLE_PREPARE = 6,

    /// <summary>The guild's territory.</summary>
    GUILD_BUILDING = 7,

    /// <summary>The screen of the expedition.</summary>
    KING_EXPEDITION = 8,

    /// <summary>The editor for layouts of the island.</summary>
    LAYOUT_MANAGER = 9,

    /// <summary>The map of a team dungeon.</summary>
    TEAM_DUNGEON = 10,

    /// <summary>Not used: a replay has the view of its battle.</summary>
    Battle_Record = 11,

    /// <summary>The map with the guild's boss.</summary>
    GUILD_BOSS = 12,

    /// <summary>The island of another player, whom the player visits.</summary>
    VISITOR = 13,

    /// <summary>A separate map on which players attack each other.</summary>
    BORDERLAND = 14,

    /// <summary>The map on which the members of a guild hunt monsters.</summary>
    GUILDHUNTING = 15,

    /// <summary>Not used yet: a map for the tutorial.</summary>
    NEWGUIDE_MAP = 16,

    /// <summary>Clouds that close before the player enters the world map.</summary>
    SCENE_LOADING = 17,
}
