namespace Vantor.Net.Msg;

/// <summary>
/// Results of the world-map messages. Those without a comment are neither sent by the local servers nor handled by the client. Only their names are
/// known.
/// </summary>
/// <remarks>
/// In the names, a Castle is a player's island, a Duplicate is a dungeon, and Tm means time. Statue stands for status, and StatueNotNone for busy, for
/// example in a battle. A SnakeTeam is a row of islands that follow their captain. In names such as NotExitGuild, Exit stands for Exist. Some errors
/// share a number.
/// </remarks>
public enum MapRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Map_None = 0,
    /// <summary>The server is full, closing or unknown.</summary>
    Msg_Error_View_Map_Server_ID = 1,
    Msg_Error_Parameter_Map_ID = 2,
    /// <summary>The target is an obstacle or outside the map. Also sent if the client asks for a jump on a map where islands can only sail.</summary>
    Msg_Error_Map_Point = 3,
    Msg_Error_VisitorAdd = 4,
    Msg_Error_VisitorChange = 5,
    Msg_Error_Map_Point_PlayerCastle = 6,
    Msg_Error_Map_PlayerIsPathfinding = 7,
    /// <summary>There is no way to the target.</summary>
    Msg_Error_Map_Path = 8,
    Msg_Error_Map_PathLenth = 9,
    Msg_Error_Map_Moving = 10,
    Msg_Error_Map_MoveEnd = 11,
    Msg_Error_Map_TargetRepeat = 12,
    Msg_Error_Map_TargetOrigin = 13,
    /// <summary>The player's island, or that of the captain whom it should follow, is in a battle.</summary>
    Msg_Error_Map_PlayerCastleStatueNotNone = 14,
    /// <summary>The monster isn't there any more.</summary>
    Msg_Error_Map_MonsterNotExist = 15,
    /// <summary>The monster can't be attacked from this direction.</summary>
    Msg_Error_Map_AtkDirect = 16,
    /// <summary>The player's island isn't beside the monster.</summary>
    Msg_Error_Map_AtkPoint = 17,
    /// <summary>The monster already has as many attackers as possible.</summary>
    Msg_Error_Map_MonsterAtkPlayerLimit = 18,
    Msg_Error_Map_BattleCreate = 19,
    Msg_Error_Map_BattleExit = 20,
    Msg_Error_Map_AtkPlaceExitMonster = 21,
    /// <summary>The treasure can't be dug up: it is gone, or the player's island is too far away.</summary>
    Msg_Error_Map_NotAtkPoint = 22,
    Msg_Error_Map_MonsterType = 23,
    Msg_Error_Map_PathNotReady = 24,
    Msg_Error_Map_GuildLandStatueNotNone = 25,
    Msg_Error_Map_Point_IsObstacle = 26,
    Msg_Error_Map_GuildLandConflict = 27,
    Msg_Error_Map_Point_IsObstacleAround = 28,
    Msg_Error_Map_GuildLandLocked = 29,
    /// <summary>The player is already in a team, so they can't create or join one, or enter the borderland.</summary>
    Msg_Error_Map_PlayerInTeam = 30,
    Msg_Error_Map_TargetPlayerInTeam = 31,
    Msg_Error_Map_ClientParameter = 32,
    /// <summary>The other island is in a battle, or has left the map.</summary>
    Msg_Error_Map_TargetPlayerCastleStatueNotNone = 33,
    /// <summary>There is no such player, or their application isn't valid any more.</summary>
    Msg_Error_Map_PlayerNotExist = 34,
    /// <summary>The invited player is offline.</summary>
    Msg_Error_Map_PlayerOffline = 35,
    /// <summary>The team no longer exists, or the invitation isn't valid any more.</summary>
    Msg_Error_Map_TeamNotExist = 36,
    /// <summary>The player isn't in a team.</summary>
    Msg_Error_Map_PlayerNotJoinTeam = 37,
    /// <summary>The invited player or the applicant is already in a team.</summary>
    Msg_Error_Map_PlayerAlreadyInTeam = 38,
    /// <summary>Only the team's captain can do this.</summary>
    Msg_Error_Map_PlayerNotCaptain = 39,
    /// <summary>The captain can't follow their own island.</summary>
    Msg_Error_Map_PlayerIsCaptain = 40,
    /// <summary>The other player isn't a member of the captain's team.</summary>
    Msg_Error_Map_PlayerNotInThisTeam = 41,
    /// <summary>The player's island follows a captain, so it can't act on its own.</summary>
    Msg_Error_Map_PlayerIsInSnakeTeam = 42,
    /// <summary>The player's island doesn't follow a captain.</summary>
    Msg_Error_Map_PlayerNotInSnakeTeam = 43,
    Msg_Error_Map_CaptainGetInfo = 44,
    /// <summary>The captain's island is too far away to be followed.</summary>
    Msg_Error_Map_JoinSnakeTeamOutRange = 45,
    /// <summary>The captain's island isn't on the map.</summary>
    Msg_Error_Map_CaptainNotExist = 46,
    Msg_Error_Map_SnakeSize = 47,
    Msg_Error_Map_PlayerNotOnline = 48,
    Msg_Error_Map_NotInInivteList = 49,
    Msg_Error_Map_NotInApplyJoinList = 50,
    /// <summary>The team is full.</summary>
    Msg_Error_Map_TeamCntLimit = 51,
    /// <summary>The monster guards the treasure of a player who isn't in the same team.</summary>
    Msg_Error_Map_NotSameTeamOrGuild = 51,
    Msg_Error_Map_NotInAtkRange = 52,
    Msg_Error_Map_TargetSameTeam = 53,
    Msg_Error_Map_TargetSameGuild = 54,
    Msg_Error_Map_AtkPlayerCntLimit = 55,
    Msg_Error_Map_PlayerNotInAtkPrepare = 56,
    Msg_Error_Map_TargetPlayerNotBeAtk = 57,
    /// <summary>There is no such reward.</summary>
    Msg_Error_Map_Config = 58,
    /// <summary>The player is in a dungeon, and must leave it first.</summary>
    Msg_Error_Map_PlayerIsInDuplicate = 59,
    Msg_Error_Map_DuplicateServerNotStart = 60,
    Msg_Error_Map_DuplicateRange = 61,
    Msg_Error_Map_DuplicateType = 62,
    /// <summary>The treasure map can't be used, because the day's maps are used up or there is no room for the treasure's island.</summary>
    Msg_Error_Map_Data = 63,
    /// <summary>The player can't attack the monster now.</summary>
    Msg_Error_Map_PlayerState = 64,
    /// <summary>Like <see cref="Msg_Error_Map_MonsterNotExist"/>.</summary>
    Msg_Error_Map_Monster_Not_Exit = 65,
    /// <summary>The player has already claimed this reward of the monster siege.</summary>
    Msg_Error_Map_SiegeRewardAlreadyGet = 66,
    Msg_Error_Map_NotCreateBattle = 67,
    Msg_Error_Map_OnlyAtkOne = 68,
    Msg_Error_Map_SiegeNotInActive = 69,
    Msg_Error_Map_SiegeInActive = 70,
    Msg_Error_Map_SiegeActiveIdIllegal = 71,
    Msg_Error_Map_SiegeActiveNotStart = 72,
    /// <summary>There is no such dungeon.</summary>
    Msg_Error_Map_DuplicateNotExsit = 73,
    Msg_Error_Map_AlreadyInDuplicate = 74,
    Msg_Error_Map_JumpCoolTm = 75,
    Msg_Error_Map_SiegeInfoNotSync = 76,
    /// <summary>The player hasn't beaten enough monsters, or hasn't enough points, for the reward.</summary>
    Msg_Error_Map_SiegeRewardScoreNotEnough = 77,
    Msg_Error_Map_TeamMgrInvalid = 78,
    /// <summary>The player has no guild, or the guild has no territory on the map.</summary>
    Msg_Error_Map_NotExitGuild = 79,
    Msg_Error_Map_GuildBoss_EndTm = 80,
    Msg_Error_Map_GW = 81,
    Msg_Error_Map_PlayerAlreadyExist = 82,
    Msg_Error_Map_ZoomFull = 83,
    Msg_Error_Map_SceneFull = 83,
    Msg_Error_Map_CreatePlayer = 84,
    Msg_Error_Map_GuildBoss_ActiveIdNotSame = 85,
    Msg_Error_Map_GuildBoss_NotInGuild = 86,
    Msg_Error_Map_GuildBoss_NotSameScene = 87,
    Msg_Error_Map_GuildBoss_AlreadyExist = 88,
    Msg_Error_Map_GuildBoss_NotExist = 89,
    /// <summary>Players of another team are already attacking the monster.</summary>
    Msg_Error_Map_MonsterBeAtking = 90,
    Msg_Error_Map_Treasure_MonsterAlreadyExist = 91,
    Msg_Error_Map_Treasure_MonsterEndTm = 92,
    Msg_Error_Map_Treasure_MonsterCreate = 93,
    Msg_Error_Map_GuildBoss_Exit = 94,
    /// <summary>The other player doesn't accept duels.</summary>
    Msg_Error_Map_PlayerNotPVP = 95,
    Msg_Error_Map_SceneTeamNotExist = 96,
    Msg_Error_Map_PlayerLvl = 97,
    /// <summary>The other player has blocked this player.</summary>
    Msg_Error_Map_TeamRefuseJoin = 98,
    Msg_Error_Map_TeamCreate = 99,
    Msg_Error_Map_InPVP = 100,
    Msg_Error_Condition = 101,
    /// <summary>The player hasn't beaten a monster in this siege.</summary>
    Msg_Error_Map_SiegeNotAtkMonster = 102,
    /// <summary>The feature isn't unlocked yet, or isn't available on this map.</summary>
    Msg_Error_Map_Not_Open = 103,
    /// <summary>The target is protected for some time.</summary>
    Msg_Error_Map_Invincible = 104,
    /// <summary>The client treats this like <see cref="Msg_Error_Map_Invincible"/>. How the two differ isn't known.</summary>
    Msg_Error_Map_NotAttackTm = 105,
    /// <summary>The player has no attacks left in the guild's hunt.</summary>
    Msg_Error_Map_AtkCnt = 106,
    Msg_Error_PVPMap_NotInMainMap = 111,
    Msg_Error_PVPMap_Cfg = 112,
    Msg_Error_PVPMap_MatchInsert = 113,
    Msg_Error_PVPMap_NotInMatchQue = 114,
    Msg_Error_PVPMap_NoEmptyRoom = 115,
    Msg_Error_PVPMap_NullSiegeMgr = 116,
    Msg_Error_PVPMap_SiegeMgrInit = 117,
    Msg_Error_GuildHunt_NoEmptyRoom = 120,
    Msg_Error_GuildHunt_RoomEndTm = 121,
    Msg_Error_GuildHunt_NullSiegeMgr = 122,
    Msg_Error_GuildHunt_SiegeMgrInit = 122,
    Msg_Error_GuildHunt_NotExistGroup = 123,
    /// <summary>No hunt of the player's guild is running.</summary>
    Msg_Error_GuildHunt_NotExistRoom = 123,
    Msg_Error_GuildHunt_RoomFinding = 124,
    Msg_Error_GuildHunt_RoomInEndTm = 125,
}
