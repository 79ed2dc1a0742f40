namespace Vantor.Controller.Scene;

/// <summary>The views of the game. Only one of them is live at a time.</summary>
public enum E_ViewStatus
{
    eNONE = 0,
    LOGIN = 1,
    HOME = 2,
    WORLD = 3,
    BATTLE_A = 4,
    BATTLE_ARENA = 5,
    BATTLE_PREPARE = 6,
    GUILD_BUILDING = 7,
    KING_EXPEDITION = 8,
    LAYOUT_MANAGER = 9,
    TEAM_DUNGEON = 10,
    Battle_Record = 11,
    GUILD_BOSS = 12,
    VISITOR = 13,
    BORDERLAND = 14,
    GUILDHUNTING = 15,
    NEWGUIDE_MAP = 16,
    SCENE_LOADING = 17,
}
