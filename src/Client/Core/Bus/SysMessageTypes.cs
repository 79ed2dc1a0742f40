using AccountMsg;
using ActivityMsg;
using ArenaMsg;
using BuildingMsg;
using DuplicateMsg;
using GuildMsg;
using GuildQuestMsg;
using HeroMsg;
using ItemMsg;
using LoginMsg;
using MailMsg;
using MapMsg;
using MatchMsg;
using QuestMsg;
using RaceGiftMsg;
using RankMsg;
using RewardBarMsg;
using ShopMsg;
using TreasureMsg;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Game.WorldMap;
using Vantor.SDK;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.Friend;
using Vantor.Sys.SysMessage.Msg;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.Battle.BattleInlet;

namespace Vantor.Sys.SysMessage;

/// <summary>
/// The kinds of messages on the local bus. Logs contain their numbers, so a number never changes; 350 and 351 are reserved. The
/// <see cref="CarriesAttribute"/> of a kind says what its listeners receive. There, a "table id" is the id of a row in a design
/// table, and a "server id" is that of a single building.
/// </summary>
public enum SysMessageTypes
{
    SMT_NONE = 0,
    [Carries(typeof(Controller.Loading.Data.SM_UpdateLoadingProgress))]
    SMT_UpdateLoadingProgress = 1,
    [Carries(Result = "what has been loaded; 2 is the login data")]
    SMT_UpdateLoadOver = 2,
    /// <summary>The game has been loaded, and the player sees the island.</summary>
    SMT_LoadGame = 3,
    /// <summary>Not sent by anything.</summary>
    SMT_AddBuilding = 4,
    /// <summary>The player places a new building. Sent when it appears and whenever it has been moved.</summary>
    [Carries(typeof(SM_AddBuilding), MayBeNull = true, Result = "0 if the building fits there")]
    SMT_CreateMoveBuilding = 5,
    /// <summary>The player no longer places a new building.</summary>
    SMT_UnCreateBuilding = 6,
    /// <summary>Not sent by anything.</summary>
    SMT_ConfirmBuilding = 7,
    /// <summary>Not sent by anything.</summary>
    SMT_CompleteBuilding = 8,
    /// <summary>The player has begun to move a building.</summary>
    [Carries(typeof(int), As = "the building's server id")]
    SMT_StartMoveBuilding = 9,
    /// <summary>The player has put down a building.</summary>
    [Carries(typeof(SM_AddBuilding), Result = "0 if the building fits there")]
    SMT_MoveBuilding = 10,
    /// <summary>Not sent by anything.</summary>
    SMT_ModifyBuilding = 11,
    /// <summary>Not sent by anything.</summary>
    SMT_DelBuilding = 12,
    /// <summary>The player has selected a building.</summary>
    [Carries(typeof(SM_AddBuilding))]
    SMT_Selected = 13,
    /// <summary>A building is no longer selected.</summary>
    [Carries(typeof(int), As = "the building's server id")]
    SMT_UnCheck = 14,
    [Carries(typeof(Vector3), As = "the spell's position", Result = "the number of the click")]
    [Carries(typeof(bool))]
    SMT_magicPos = 15,
    [Carries(typeof(int), As = "the building's server id", Result = "0 while a finger rests on the building")]
    SMT_MobileProgress = 16,
    /// <summary>Not sent by anything.</summary>
    SMT_OverMoveBuilding = 17,
    [Carries(typeof(int), As = "always 0")]
    SMT_BuildingButtonClosed = 18,
    [Carries(Result = "1 to dim the screen, 0 to show it normally")]
    SMT_SetMainShadeBaseVisible = 19,
    [Carries(typeof(int), As = "the same number as the result", MayBeNull = true, Result = "1 to hide the buttons, 0 to show them")]
    SMT_PlayMoveBuildingUIAnimation = 20,
    SMT_Building_BeginUpgrade = 21,
    [Carries(typeof(int), As = "the building's server id")]
    SMT_BuildingMoveOver = 22,
    /// <summary>Not sent yet.</summary>
    [Carries(typeof(int), As = "the building's server id")]
    SMT_SelectMove = 23,
    /// <summary>The camera has arrived at a building that the tutorial asks the player to move.</summary>
    SMT_MoveCameraOver = 24,
    [Carries(typeof(int), As = "what was tapped, as an E_SpecialCheck")]
    SMT_SpecialCheck = 25,
    /// <summary>The next view is ready, and the clouds open.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_LodingOver = 26,
    SMT_OpenSoliderPanel = 27,
    [Carries(Result = "the barracks' server id; -1 if there are none")]
    SMT_OpenSoliderGarrisonPanel = 28,
    [Carries(Result = "the building's server id")]
    SMT_OpenGarrisonPanel = 29,
    [Carries(typeof(Action<int, bool>), Result = "the dialogue's table id")]
    SMT_OpenNpcDialoguePanel = 30,
    [Carries(typeof(GuideInfo), Result = "1 if the player left the game during this guide")]
    SMT_OpenGuide = 31,
    [Carries(typeof(int), As = "the page to open", MayBeNull = true, Result = "the feature, a FunctionOpenType")]
    SMT_OpenFunction = 32,
    /// <summary>Not sent by anything.</summary>
    SMT_OpenQuest = 33,
    SMT_CloseBuildingButton = 34,
    [Carries(typeof(InletType))]
    SMT_CloseBattleInletPanel = 35,
    [Carries(Result = "1 to show the panel")]
    SMT_Building_ShowCreateBuildingPanel = 36,
    [Carries(typeof(BuildingData), MayBeNull = true)]
    SMT_Building_RefreshBuildingInfo = 37,
    [Carries(typeof(int), As = "the building's table id", Result = "the building's server id")]
    SMT_Building_DeleteBuildingOver = 38,
    [Carries(Result = "the building's server id")]
    SMT_Builidng_HeroBaseStatus = 39,
    /// <summary>Not sent by anything.</summary>
    SMT_Building_RefreshBuildingProccess = 40,
    [Carries(Result = "the building's table id")]
    SMT_Building_UpgradeBuildingAaccelerate = 41,
    SMT_Building_RefreshQueue = 42,
    /// <summary>The upgrade of one building is complete.</summary>
    [Carries(typeof(short), As = "the new level", Result = "the building's table id")]
    SMT_Building_UpgradeOver = 43,
    [Carries(Result = "1 if a building can be upgraded")]
    SMT_Builidng_RefreshBuildinStatus = 44,
    SMT_Builidng_CloseResourceTip = 45,
    /// <summary>Not sent by anything.</summary>
    SMT_Building_UpgradeRank = 46,
    /// <summary>The server has answered the upgrade of a building card, which changes all buildings of this kind.</summary>
    SMT_Building_LevelUp = 47,
    [Carries(Result = "the building's table id; 0 when the server has answered")]
    SMT_Builidng_DelBuilding = 48,
    [Carries(typeof(MSG_RESP_NEW_UNLOCK_BUILD))]
    SMT_Building_NewUnLock = 49,
    SMT_Builidng_ChangeError = 50,
    SMT_ShowPlayerResource = 51,
    /// <summary>Not sent by anything.</summary>
    SMT_CreateCorpsCallback = 52,
    /// <summary>Not sent by anything.</summary>
    SMT_ChagneCorpsCallback = 53,
    [Carries(typeof(SM_ResourceBuilding), Result = "the building's server id")]
    SMT_ShowBuildingResource = 54,
    [Carries(typeof(short), As = "the new level", Result = "the building's table id")]
    SMT_ShowBuildingCreateOverTip = 55,
    [Carries(typeof(uint), As = "the new amount", Result = "the type of the resource")]
    SMT_PlayerResourceUpdate = 56,
    SMT_PlayerPowerUpdate = 57,
    [Carries(Result = "the new level")]
    SMT_PlayerLevelUpdate = 58,
    [Carries(typeof(string), As = "the name")]
    SMT_CheckPlayerName = 59,
    SMT_PlayerNameUpdate = 60,
    [Carries(typeof(MSG_RESP_CHANGE_ACCOUNT_INFO))]
    SMT_PlayerFaceIdUpdate = 61,
    [Carries(typeof(MSG_RESP_CHANGE_ACCOUNT_INFO))]
    SMT_PlayerFaceFrameUpdate = 62,
    SMT_Player_UserIdChanged = 63,
    [Carries(typeof(MSG_RESP_POWER_RANK_INFO))]
    SMT_PlayerPowerRank = 64,
    SMT_Player_Open = 65,
    [Carries(typeof(MSG_RESP_QUERY_ROLE_INFO))]
    SMT_QueryPlayerInfo = 66,
    /// <summary>The server has sent since when the player's island is protected from raids.</summary>
    SMT_LootDefenseTime = 67,
    /// <summary>The player has given up the protection from raids by attacking others.</summary>
    SMT_CancelLootDefenseTime = 68,
    [Carries(Result = "the skin's table id; 0 if the skin has expired")]
    SMT_PlayerSkinIdUpdate = 69,
    [Carries(typeof(ST_ACCOUNT_ATTR))]
    SMT_PlayerActiveSkin = 70,
    [Carries(typeof(ST_ACCOUNT_ATTR))]
    SMT_PlayerActiveFace = 71,
    [Carries(typeof(long), As = "the server's time in milliseconds")]
    SMT_RefreshServerTime = 72,
    /// <summary>The player has got an advert's reward, which protects arena points.</summary>
    SMT_ADWelfareReturn = 73,
    /// <summary>The server has answered a developer's command.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_GMCommand_Return = 74,
    [Carries(typeof(string), As = "the text itself", MayBeNull = true, Result = "the text's id; 0 or -1 if the payload is the text")]
    SMT_ShowMessage = 75,
    [Carries(Result = "1 to hold the texts back, 0 to show them again")]
    SMT_ShowMessage_Block = 76,
    [Carries(Result = "the previous view, as an E_ViewStatus")]
    SMT_ViewStatusExchange = 77,
    /// <summary>The player returns from the guild's screen to the list of mails.</summary>
    SMT_GuildViewReturnMailList = 78,
    SMT_GuildViewReturnRankPanel = 79,
    SMT_ConfirmCloseMatchPanel = 80,
    [Carries(typeof(bool), As = "whether the red dot stays")]
    SMT_GuildView_HideUpdateRedPoint = 81,
    [Carries(typeof(int), As = "always 0")]
    SMT_WorldMap_Enter = 82,
    [Carries(typeof(int), As = "always 0", Result = "the next map")]
    SMT_WorldMap_Exit = 83,
    SMT_WorldMap_CameraPositionChanged = 84,
    SMT_WorldMap_CameraDistanceChanged = 85,
    [Carries(typeof(Vector2Int), Result = "1 if the chunk has become visible")]
    SMT_WorldMap_ChunkStateChange = 86,
    /// <summary>Not sent by anything.</summary>
    SMT_WorldMap_ChunkExploredDirty = 87,
    [Carries(typeof(Vector2Int))]
    SMT_WorldMap_Chunk_RefreshUnits = 88,
    [Carries(typeof(GestureInfo), Result = "what the player has done, as an OpenSource")]
    SMT_WorldMap_Gesture_Event = 89,
    [Carries(typeof(int), As = "always 0")]
    SMT_WorldMap_SelfPlayer_Refreh = 90,
    [Carries(typeof(LordMonsterInfoData))]
    SMT_WorldMap_GetLordMonsterInfoResp = 91,
    [Carries(typeof(int), As = "table id of the monster or NPC to whom the player has jumped; 0 for none", Result = "1 if it is shown, 0 if it is hidden")]
    SMT_WorldMap_ShowFunctionUI = 92,
    [Carries(typeof(ST_MAP_PLAYER_SIMPLE_INFO), When = 0)]
    [Carries(typeof(ulong), When = 1, As = "id of the player whose invitation has ended; null for all invitations", MayBeNull = true)]
    SMT_WorldMap_TeamInviter = 93,
    [Carries(typeof(MSG_MAP_TEAM_REASON), Result = "0 if the player has founded the team, 1 if the server has sent its members")]
    SMT_WorldMap_TeamCreate = 94,
    [Carries(typeof(SimpleMemberInfo), Result = "1000 times the reason, plus the kind of change")]
    SMT_WorldMap_TeamChangeEvent = 95,
    [Carries(typeof(ST_MAP_PLAYER_SIMPLE_INFO), When = 0, Result = "2 when there are no applicants any more")]
    [Carries(typeof(ulong), When = 1, As = "id of an applicant who has left")]
    [Carries(typeof(ulong), When = 3, As = "id of an applicant who is in another team now")]
    SMT_WorldMap_TeamApplication = 96,
    /// <summary>The captain of the team asks the player to follow.</summary>
    SMT_WorldMap_TeamInviteFollow = 97,
    SMT_WorldMap_TeamExit = 98,
    [Carries(typeof(ulong), As = "the member's id", Result = "0 if the member starts to follow the captain, 1 if the member stops")]
    SMT_WorldMap_TeamSnakeEvent = 99,
    [Carries(typeof(ST_MAP_PLAYER_SIMPLE_INFO))]
    SMT_WorldMap_GetPlayerInfoResp = 100,
    [Carries(Result = "1 if duels are open")]
    SMT_WorldMap_SetPvpState = 101,
    [Carries(typeof(ulong), As = "the lord's id")]
    SMT_WorldMap_LordMonsterDeath = 102,
    [Carries(typeof(MainMapSys.SimpleMonsterData))]
    SMT_WorldMap_LordMonsterAppear = 103,
    [Carries(typeof((ulong, PathData.ArrivedAttachment)))]
    SMT_WorldMap_MoveArrived = 104,
    [Carries(typeof((ulong, PathData.ArrivedAttachment)))]
    SMT_WorldMap_TransferArrived = 105,
    [Carries(typeof(MSG_RESP_PVP_MAP_MATCH), MayBeNull = true)]
    SMT_WorldMap_BorderlandMatch = 106,
    /// <summary>Not sent by anything.</summary>
    SMT_Magic_Upgrade = 107,
    /// <summary>Not sent by anything.</summary>
    SMT_Magic_Upgrade_Completed = 108,
    /// <summary>Not sent by anything.</summary>
    SMT_Magic_Equip = 109,
    /// <summary>Not sent by anything.</summary>
    SMT_Magic_CancelUpgrade = 110,
    /// <summary>Not sent by anything.</summary>
    SMT_Magic_UpgradeImmediate = 111,
    /// <summary>Not sent by anything.</summary>
    SMT_Magic_Cast = 112,
    /// <summary>Not sent by anything.</summary>
    SMT_Magic_Cancel = 113,
    /// <summary>The server has answered a request that a hero guards a building.</summary>
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_Hero_Bind = 114,
    /// <summary>A hero has left the guarded building, or the server has refused that.</summary>
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_Hero_UnBind = 115,
    /// <summary>The player has chosen a guard for a building in the layout editor.</summary>
    [Carries(typeof(int), As = "the building's server id", Result = "the hero's table id")]
    SMT_Hero_Bind2 = 116,
    /// <summary>The player has removed a guard from a building in the layout editor.</summary>
    [Carries(typeof(int), As = "the building's server id", Result = "the hero's table id")]
    SMT_Hero_UnBind2 = 117,
    [Carries(typeof(MSG_NOTICE_ADD_HERO), When = 0, MayBeNull = true)]
    [Carries(typeof(int), When = 1, As = "table id of the removed hero; null for several heroes", MayBeNull = true)]
    SMT_Hero_Refresh = 118,
    /// <summary>Not sent by anything.</summary>
    SMT_Hero_New = 119,
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_Hero_UpgradeLevel = 120,
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_Hero_UpgradeStar = 121,
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_Hero_ResetLevel = 122,
    SMT_Hero_SOUL = 123,
    [Carries(typeof(MSG_RESP_BREAK_LEVEL))]
    SMT_Hero_Break = 124,
    [Carries(Result = "the hero's table id")]
    SMT_Hero_Reward = 125,
    /// <summary>The server has answered the request to put a hero into the resonance crystal.</summary>
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_HeroSync_Put = 126,
    SMT_HeroSync_Remove = 127,
    SMT_HeroSync_Reset = 128,
    SMT_HeroSync_Unlock = 129,
    SMT_HeroSync_Refresh = 130,
    /// <summary>The server has answered the request to enter a hero into the handbook.</summary>
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_HeroMap_Activate = 131,
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_HeroMap_Upgrade = 132,
    [Carries(Result = "1 if a level has risen")]
    SMT_HeroMap_Refresh = 133,
    SMT_HeroMap_ALL_Upgrade = 134,
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_Rune_Refresh = 135,
    SMT_Rune_Draw = 136,
    SMT_HeroEquip_Load = 137,
    SMT_HeroEquip_Change = 138,
    [Carries(Result = "the slot; below 0, the server's result code")]
    SMT_HeroEquip_Dress = 139,
    [Carries(Result = "the slot; below 0, the server's result code")]
    SMT_HeroEquip_UnDress = 140,
    [Carries(Result = "the slot; below 0, the server's result code")]
    SMT_HeroEquip_Enhance = 141,
    SMT_Battle_InitialReady = 142,
    [Carries(typeof(BattleMessageEnum.OnCardCDOver))]
    SMT_Battle_CardCDOver = 143,
    [Carries(typeof(Comp_DataMgr), Result = "always 1")]
    SMT_Battle_Open_Pnl_SelectOpponent = 144,
    [Carries(typeof(int), As = "always 0")]
    SMT_Battle_Open_Pnl_BattleUI = 145,
    [Carries(typeof(int), As = "the same number as the result", Result = "1 for a victory")]
    SMT_Battle_ShowBattleResult = 146,
    /// <summary>The player has searched for an opponent for a raid, but took too long to attack.</summary>
    SMT_PlunderBattleEnd = 147,
    /// <summary>The player has left a homeland defence before it began.</summary>
    SMT_HomeLandDefenseBack = 148,
    SMT_UI_ShowMainUI = 149,
    SMT_UI_HideMainUI = 150,
    SMT_UI_RewardClosed = 151,
    /// <summary>Not sent by anything.</summary>
    SMT_Battle_InitBattleMap = 152,
    /// <summary>Not sent by anything.</summary>
    SMT_EnterBattle = 153,
    [Carries(typeof(BattleMessageEnum.OnHomesCollide))]
    SMT_Battle_Prepare_MoveOver = 154,
    /// <summary>Not sent by anything.</summary>
    SMT_Battle_InitProgress = 155,
    [Carries(typeof(bool), As = "whether there is an opponent")]
    SMT_Battle_Link = 156,
    /// <summary>Not sent by anything.</summary>
    SMT_Battle_CreateBegin = 157,
    /// <summary>The server has refused to begin the battle.</summary>
    SMT_Battle_Prepare_Back = 158,
    /// <summary>Not sent by anything.</summary>
    SMT_Battle_Subjection_Disposed = 159,
    /// <summary>Not sent by anything.</summary>
    SMT_Battle_Building_Destroyed = 160,
    /// <summary>Not sent by anything.</summary>
    SMT_Battle_UserHome = 161,
    SMT_Battle_SelectDirection = 162,
    [Carries(typeof(MSG_NOTICE_ARENA_MATCH_READY))]
    SMT_RealTimeArena_MatchData = 163,
    SMT_RealTimeArena_LoadOver = 164,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_CREATE = 165,
    [Carries(typeof(int), As = "always 0", Result = "0 if more can be loaded")]
    SMT_Guild_List = 166,
    [Carries(typeof(MSG_RESP_APPLY_JOIN_GUILD))]
    SMT_Guild_Join = 167,
    [Carries(typeof(string), As = "the applicant's name")]
    SMT_Guild_Join_Notice = 168,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Verify = 169,
    [Carries(typeof(int), As = "always 0", Result = "0 if the player was accepted")]
    SMT_Guild_Verify_Notice = 170,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Invite = 171,
    [Carries(typeof(MSG_NOTICE_INVITATION))]
    SMT_Guild_Invite_Notice = 172,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Invite_Verify = 173,
    [Carries(typeof(MSG_NOTICE_INVITATION_RESULT))]
    SMT_Guild_Invite_Verify_Notice = 174,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Exit = 175,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Info = 176,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_MemberList = 177,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_ModifyInfo = 178,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Log = 179,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Modify_Notice = 180,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_ModifyRank = 181,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_TransferMaster = 182,
    [Carries(typeof(ulong), As = "the member's id")]
    SMT_Guild_TransferMasterConfirm = 183,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_ModifyRankName = 184,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_UpgradeLevel = 185,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_RemoveMember = 186,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_RemoveMember_Notice = 187,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Dissolve = 188,
    [Carries(typeof(int), As = "always 0", Result = "the new rank")]
    SMT_Guild_ModifyRank_Notice = 189,
    [Carries(typeof(MSG_RESP_GUILD_SUMMARY))]
    SMT_Guild_Summary_Notice = 190,
    /// <summary>The player has sent an invitation, and must wait before the next one.</summary>
    SMT_Guild_BeginInviteCD = 191,
    [Carries(typeof(int), As = "always 0")]
    SMT_GuildBuilding_Get = 192,
    [Carries(typeof(int), As = "always 0")]
    SMT_GuildBuilding_UseLayout = 193,
    [Carries(typeof(int), As = "always 0")]
    SMT_GuildBuilding_SaveLayout = 194,
    [Carries(typeof(int), As = "the building's server id")]
    SMT_GuildBuilding_UpgradeCancel = 195,
    [Carries(typeof(SM_AddBuilding), Result = "0 if the building fits there")]
    SMT_GuildBuilding_CreateMove = 196,
    [Carries(typeof(int), As = "the building's server id")]
    SMT_GuildBuilding_StartMove = 197,
    [Carries(typeof(SM_AddBuilding), Result = "0 if the building fits there")]
    SMT_GuildBuilding_Move = 198,
    [Carries(typeof(int), As = "always 0")]
    SMT_GuildBuilding_CreateTerritory = 199,
    SMT_GuildBuilding_UnCreate = 200,
    [Carries(typeof(int), As = "the building's server id", Result = "0 while a finger rests on the building")]
    SMT_GuildBuilding_MobileProgress = 201,
    [Carries(typeof(int), As = "the building's server id")]
    SMT_GuildBuilding_UnCheck = 202,
    [Carries(typeof(SM_AddBuilding))]
    SMT_GuildBuilding_Selected = 203,
    [Carries(Result = "1 to show the panel")]
    SMT_GuildBuilding_ShowCreateBuildingPanel = 204,
    [Carries(typeof(BuildingData), MayBeNull = true)]
    SMT_GuildBuilding_RefreshBuildingInfo = 205,
    [Carries(typeof(int), As = "always 0")]
    SMT_GuildBuilding_LockEdit = 206,
    [Carries(typeof(int), As = "always 0", Result = "the layout's id")]
    SMT_GuildBuilding_ShowLayout = 207,
    SMT_GuildTech_Load = 208,
    SMT_GuildTech_Notice = 209,
    [Carries(typeof(int), As = "the technology's table id")]
    SMT_GuildTech_Operator = 210,
    [Carries(typeof(int), As = "the slot's id")]
    SMT_GuildTech_SlotsUpGrade = 211,
    /// <summary>Not sent by anything.</summary>
    SMT_GuilTech_UpdateOverNotice = 212,
    [Carries(typeof(MSG_RESP_DIVINATION_LOAD))]
    SMT_GuildQuest_Divination_Load = 213,
    [Carries(typeof(MSG_RESP_DIVINATION_OPEN))]
    SMT_GuildQuest_Divination_Open = 214,
    SMT_GuildQuest_Divination_Refresh = 215,
    [Carries(typeof(MSG_RESP_GBOSS_LOAD))]
    SMT_GuildQuest_BossLoad = 216,
    [Carries(typeof(MSG_RESP_GBOSS_OPERATE))]
    SMT_GuildQuest_BossOperate = 217,
    [Carries(typeof(MSG_NOTICE_GBOSS_INFO))]
    SMT_GuildQuest_BossInfo = 218,
    [Carries(typeof(MSG_RESP_GBOSS_RANK))]
    SMT_GuildQuest_BossRank = 219,
    [Carries(typeof(MSG_RESP_GBOSS_REWARDS))]
    SMT_GuildQuest_GBossReward = 220,
    [Carries(typeof(bool), As = "whether a boss can be fought or a reward claimed")]
    SMT_GuildQuest_GBossState = 221,
    [Carries(typeof(bool), As = "whether another card can be opened")]
    SMT_GuildQuest_DivinationState = 222,
    [Carries(typeof(MSG_RESP_GHOME_LOAD))]
    SMT_GuildQuest_HomeLoad = 223,
    [Carries(typeof(MSG_RESP_GHOME_OPERATE))]
    SMT_GuildQuest_HomeOperate = 224,
    [Carries(typeof(MSG_NOTICE_GHOME_LOAD))]
    SMT_GuildQuest_HomeNotice = 225,
    SMT_GuildQuest_EnterBossScene = 226,
    SMT_Guild_HuntClickHideRedPoint = 227,
    SMT_GuildWish_Gift_Records = 228,
    [Carries(typeof(uint), As = "the wish's id")]
    SMT_GuildWish_Gift_Result = 229,
    SMT_GuildWish_Like_Result = 230,
    SMT_GuildWish_Publish_Result = 231,
    SMT_GuildWish_Notice_WishStatus = 232,
    SMT_GuildWish_Notice_ListChange = 233,
    SMT_GuildWish_ListLoad = 234,
    SMT_GuildWish_SelfStatus = 235,
    SMT_GuildWish_HideRedPoint = 236,
    SMT_GuildWish_ClosePanel = 237,
    SMT_Item_ReceiveList = 238,
    [Carries(typeof(MSG_NOTICE_REMOVE_ITEM), MayBeNull = true)]
    SMT_Item_RefreshItemList = 239,
    SMT_Item_NoticeBagShowRedPoint = 240,
    [Carries(typeof(MSG_RESP_USE_ITEM))]
    [Carries(typeof(int), As = "always 0, for fragments that become a hero")]
    SMT_Item_UseRet = 241,
    /// <summary>Cards have become fragments.</summary>
    [Carries(typeof(MSG_NOTICE_CARD_TO_SHARD))]
    SMT_Item_Decompose = 242,
    SMT_Item_Activation = 243,
    [Carries(typeof(int), As = "always 0", Result = "the hero's table id")]
    SMT_Item_SHARD_TO_HERO = 244,
    /// <summary>Fragments have become a card.</summary>
    SMT_Item_SHARD_TO_CARD = 245,
    [Carries(typeof(MSG_RESP_SELL_ITEM))]
    SMT_Item_SELL = 246,
    [Carries(typeof(KING_EXPEDITION_INFO))]
    SMT_KingExpedtion_Info = 247,
    [Carries(typeof(int), As = "always 0")]
    SMT_KingExpedtion_Challenge = 248,
    /// <summary>The server has sent how far the player is, after a battle of the expedition.</summary>
    [Carries(typeof(MSG_NOTICE_KING_EXPEDITION_CHALLENGE_RESULT))]
    SMT_KingExpedtion_Result = 249,
    SMT_KingExpedtion_Result2 = 250,
    /// <summary>Tells the tutorial how a battle has ended.</summary>
    [Carries(typeof(int), As = "the stage", Result = "1 for a victory")]
    SMT_KingExpedtion_Result3 = 251,
    /// <summary>Not sent by anything.</summary>
    SMT_KingExpedtion_StageChanged = 252,
    [Carries(typeof(MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD))]
    SMT_KingExpedtion_Reward = 253,
    [Carries(typeof(MSG_RESP_QUICK_HANG))]
    SMT_KingExpedtion_QuickHangReward = 254,
    /// <summary>Not sent by anything.</summary>
    SMT_KingExpedtion_InfoUpdate = 255,
    SMT_KingExpedtion_ClosePanel = 256,
    /// <summary>Not sent by anything.</summary>
    SMT_KingExpedtion_BattleId = 257,
    SMT_KingExpedtion_CreateChallengeUI = 258,
    [Carries(typeof(int), As = "the stage; -1 for none")]
    SMT_KingExpedtion_GetBossClick = 259,
    [Carries(typeof(bool), As = "whether the buttons are shown")]
    SMT_KingExpedtion_UIShowControl = 260,
    [Carries(typeof(MSG_NOTICE_BOSS_RUSH_CHALLENGE_RESULT))]
    SMT_BossRuch_Result = 261,
    [Carries(Result = "the boss's table id")]
    SMT_BossRuch_Close = 262,
    /// <summary>The mark for a new boss of the expedition has appeared or disappeared.</summary>
    SMT_Boss_TipsSet = 263,
    [Carries(typeof(MSG_RESP_LOAD_NOOB))]
    SMT_KingExpedtion_NoobRank = 264,
    [Carries(typeof(MSG_RESP_QUERY_NOOB_SUMMARY))]
    SMT_KingExpedtion_NoobSummary = 265,
    [Carries(typeof(MSG_RESP_NOOB_DAILY_REWARD))]
    SMT_KingExpedtion_NoobReward = 266,
    /// <summary>The player has won the stage that unlocks the ranking for newcomers.</summary>
    SMT_KingExpedtion_NoobOpen = 267,
    /// <summary>Not sent by anything.</summary>
    SMT_KingExpedtion_TurnToNoobRank = 268,
    [Carries(typeof(int), As = "the building's server id")]
    SMT_MapLayoutBuilding_UnCheck = 269,
    [Carries(typeof(SM_AddBuilding))]
    SMT_MapLayoutBuilding_Selected = 270,
    /// <summary>Not sent by anything.</summary>
    SMT_MapLayoutBuilding_Verify = 271,
    [Carries(typeof(int), As = "the building's server id", Result = "0 while a finger rests on the building")]
    SMT_MapLayoutBuilding_MobileProgress = 272,
    [Carries(typeof(int), As = "the building's server id", MayBeNull = true)]
    SMT_MapObserve_UnCheck = 273,
    [Carries(typeof(SM_AddBuilding))]
    SMT_MapObserve_Selected = 274,
    SMT_LayoutManager_Enter = 275,
    [Carries(typeof(uint), As = "the layout's id")]
    SMT_LayoutManager_Use = 276,
    [Carries(typeof(int), As = "the layout's id")]
    SMT_LayoutManager_Save = 277,
    SMT_LayoutManager_Copy = 278,
    [Carries(Result = "the building's server id")]
    SMT_LayoutManager_Remove = 279,
    [Carries(Result = "the layout's id")]
    SMT_LayoutManager_RefreshShot = 280,
    [Carries(Result = "the building's server id")]
    SMT_LayoutManager_Garrision = 281,
    [Carries(typeof(MSG_RESP_RECEIVE_REWARD))]
    SMT_Quest_Reward = 282,
    [Carries(typeof(int), As = "always 0", MayBeNull = true, Result = "table id of the finished quest; -1 on a new day")]
    SMT_Quset_Refresh = 283,
    SMT_Quset_New = 284,
    [Carries(Result = "the quest's table id")]
    SMT_Quset_FinishMsg = 285,
    [Carries(Result = "the type of achievement")]
    SMT_Achievement_RefreshType = 286,
    [Carries(typeof(MSG_RESP_TAKE_REWARD))]
    SMT_Quest_Order_Reward = 287,
    [Carries(Result = "1 if the prestige has risen")]
    SMT_Quest_Order_Refresh = 288,
    SMT_Quest_Order_Dispatch = 289,
    SMT_Feats_Reward = 290,
    SMT_Feats_LevelUp = 291,
    /// <summary>The server has answered a message that the player has sent.</summary>
    [Carries(typeof(uint), As = "the channel's type")]
    SMT_Chat_SendCallback = 292,
    [Carries(typeof(ChatMessageData), Result = "1 for an old message that was loaded")]
    SMT_Chat_MsgRecevied = 293,
    /// <summary>Not sent by anything.</summary>
    SMT_Chat_GetHistory = 294,
    [Carries(typeof(ChannelData_UI), MayBeNull = true, Result = "-1 if a channel was removed")]
    SMT_Chat_ChannelListChanged = 295,
    SMT_Friend_OnLoad = 296,
    [Carries(typeof(Friend_Data[]), When = 0)]
    [Carries(typeof(ulong[]), When = 1)]
    SMT_Friend_ListChanged = 297,
    [Carries(Result = "0 for added, 1 for removed")]
    SMT_Friend_BlacklistChanged = 298,
    [Carries(Result = "0 for added, 1 for removed, -1 for cleared")]
    SMT_Friend_ApplyChanged = 299,
    SMT_Friend_SearchResult = 300,
    SMT_Friend_PointStateChanged = 301,
    [Carries(typeof(ulong), As = "the friend's id")]
    SMT_Friend_OnDonate = 302,
    [Carries(typeof(ulong), As = "the friend's id; 0 for all friends")]
    SMT_Friend_OnReceive = 303,
    [Carries(typeof(ulong), As = "the friend's id; 0 for all friends")]
    SMT_Friend_OnHandleHelp = 304,
    SMT_Friend_HelpStateChanged = 305,
    /// <summary>Not sent by anything.</summary>
    SMT_Arena_BattleResult = 306,
    SMT_Arena_RefreshSelfRank = 307,
    [Carries(typeof(MSG_RESP_ARENA_MATCH))]
    SMT_Arena_Match = 308,
    /// <summary>The server has answered the purchase of another challenge.</summary>
    SMT_Arena_Buy = 309,
    [Carries(typeof(MSG_RESP_RANK_WORLD))]
    SMT_Arena_Rank = 310,
    [Carries(typeof(MSG_RESP_GET_AWARD))]
    SMT_Arena_RankDayReward = 311,
    [Carries(typeof(MSG_RESP_ARENA_GET_SHOWDOWN_REWARD))]
    SMT_Arena_RankDayReward2 = 312,
    [Carries(typeof(MSG_RESP_GET_AWARD))]
    SMT_Peak_Arena_RankDayReward = 313,
    [Carries(typeof(MSG_RESP_GET_AWARD))]
    SMT_Plunder_Season_RankDayReward = 314,
    SMT_Plunder_Season_Join_Result = 315,
    [Carries(typeof(MSG_PUSH_ARENA_GRADE_UPGRADE))]
    SMT_Arena_Grade_Upgrade = 316,
    SMT_Arena_RefreshUIView = 317,
    [Carries(typeof(MSG_RESP_REFRESH_MATCH_DATA))]
    SMT_Arena_RefreshMatchData = 318,
    [Carries(Result = "1 if the reward box is full")]
    SMT_Arena_ShowFlag = 319,
    [Carries(typeof(MSG_RESP_ARENA_GET_GRADE_REWARD))]
    SMT_Arena_GetGradeReward = 320,
    SMT_Arena_DBServerPeakInfoReady = 321,
    SMT_Arena_NoticePeakArenaOpen = 322,
    SMT_Arena_CloseUnLockPanel = 323,
    [Carries(typeof(ulong), As = "the longest duration of the search, in seconds")]
    SMT_Arena_MatchFind = 324,
    SMT_Arena_MatchAbandon = 325,
    SMT_Arena_MatchReady_Before = 326,
    [Carries(typeof(MSG_NOTICE_ARENA_MATCH_READY))]
    SMT_Arena_MatchReady = 327,
    SMT_Arena_MatchTimeout = 328,
    SMT_HeroCard_Refresh = 329,
    [Carries(typeof(MSG_RESP_DRAW_HERO))]
    SMT_HeroCard_Draw = 330,
    [Carries(typeof(uint), As = "the reward's position in the list")]
    SMT_HeroCard_Reward = 331,
    SMT_HeroCard_ResultContinue = 332,
    SMT_HeroCard_ShowResult = 333,
    SMT_Visitor_Show = 334,
    [Carries(typeof(int), As = "the soldier's table id")]
    SMT_Solider_UpgradeStar = 335,
    SMT_Solider_Refresh = 336,
    [Carries(typeof(int), As = "the soldier's table id")]
    SMT_Solider_Bind = 337,
    [Carries(Result = "the soldier's table id")]
    SMT_Solider_UpgradeOver = 338,
    [Carries(Result = "the number of unread mails")]
    SMT_Mail_Unread = 339,
    SMT_Mail_List = 340,
    /// <summary>The server has answered what the player has done with a mail.</summary>
    SMT_Mail_Action = 341,
    SMT_Mail_RefreshStatus = 342,
    SMT_Mail_Survey = 343,
    [Carries(typeof(MSG_RESP_SEND_UNION_MAIL))]
    SMT_Mail_SendResp = 344,
    SMT_Mail_NoticeGlobalMail = 345,
    SMT_Mail_HasNewGuildInvite = 346,
    /// <summary>Not sent by anything.</summary>
    SMT_LOADING_ERROR = 347,
    [Carries(Result = "0 if the configuration was read, 1 if it is missing, 2 if it can't be read")]
    SMT_LOADING_APPConfig = 348,
    SMT_LOADING_GETUSERID_ERROR = 349,
    [Carries(typeof(string), As = "the account's name, or the error code", MayBeNull = true, Result = "1 if an account is linked, -1 if the request has failed")]
    SMT_PLATE_BindStatus_Vantor = 352,
    [Carries(typeof(string), As = "the account's name", MayBeNull = true, Result = "1 if an account is linked")]
    SMT_PLATE_BindStatus_FB = 353,
    [Carries(Result = "the SDK's result code")]
    SMT_PLATE_BindVantor_Callback = 354,
    [Carries(Result = "the SDK's result code")]
    SMT_PLATE_BindFB_Callback = 355,
    [Carries(Result = "the SDK's result code")]
    SMT_PLATE_SwitchVantor_Callback = 356,
    [Carries(Result = "the SDK's result code")]
    SMT_PLATE_SwitchFB_Callback = 357,
    [Carries(Result = "the SDK's result code")]
    SMT_PLATE_SwitchDevice_Callback = 358,
    [Carries(typeof(VantorAgreementSigningFile), When = 0, MayBeNull = true)]
    [Carries(typeof(TerminationInfo), When = 1, MayBeNull = true)]
    SMT_PLATE_GetAgreement = 359,
    [Carries(Result = "0 if the agreement is signed")]
    SMT_PLATE_SignAgreementCallback = 360,
    [Carries(typeof(string), As = "the error code", MayBeNull = true, Result = "the SDK's result code")]
    SMT_PLATE_Relogin_Callback = 361,
    /// <summary>Not sent by anything.</summary>
    SMT_PLATE_DoRating = 362,
    SMT_PLATE_SignAgrement = 363,
    SMT_PLATE_SignAgrement_Show = 364,
    [Carries(typeof(MSG_RESP_RANK_TOP_GUILD_LOAD))]
    SMT_RankList_TopGuild = 365,
    [Carries(typeof(MSG_RESP_RANK_TOP_PLAYERS_LOAD))]
    SMT_RankList_TopList = 366,
    [Carries(typeof(MSG_RESP_RANK_GROUP_LOAD))]
    SMT_RankList_GroupList = 367,
    SMT_RankList_Reward = 368,
    SMT_Rank_Group_Refresh = 369,
    [Carries(typeof(uint), As = "the guide's table id")]
    SMT_Guide_Over = 370,
    [Carries(typeof(int), As = "the step", Result = "the guide's table id")]
    SMT_Guide_Step_Over = 371,
    [Carries(typeof(string), As = "the panel's name", Result = "the panel's layer, as a UILayer")]
    SMT_Guide_OpenPanel = 372,
    [Carries(typeof(string), As = "the panel's name")]
    SMT_Guide_ClosePanel = 373,
    [Carries(typeof(BattleMessageEnum.InitialOver))]
    SMT_Enter_Battle_InitialOver = 374,
    SMT_Guide_LinkReward = 375,
    SMT_Guide_RatingReward = 376,
    [Carries(Result = "the server's result code; -1 if the server only reports whether the reward was claimed")]
    SMT_Guide_BindReward = 377,
    [Carries(Result = "the feature's number")]
    SMT_Guide_FunctionOpenReward = 378,
    [Carries(typeof(int), As = "always 0")]
    SMT_Guide_OpenPanel_HeroList = 379,
    [Carries(Result = "the guide's table id")]
    SMT_Guide_StartGuide = 380,
    [Carries(typeof(bool), As = "whether the step has just begun", Result = "the id of the menu's icon")]
    SMT_Guide_OpenMenu = 381,
    [Carries(typeof(BattleMessageEnum.BattleFieldStart))]
    SMT_Battle_BattleFieldStart = 382,
    [Carries(typeof(BattleMessageEnum.BattleStart))]
    SMT_Battle_BattleStart = 383,
    [Carries(typeof(BattleMessageEnum.BattleEnd), Result = "how the battle has ended, as an E_EndType")]
    SMT_Battle_BattleEnd = 384,
    [Carries(typeof(BattleMessageEnum.BattleEnd), Result = "how the battle has ended, as an E_EndType")]
    SMT_Battle_BattleExit = 385,
    [Carries(Result = "the number of events")]
    SMT_Activity_LoadList = 386,
    [Carries(typeof(ACTIVITY_INFO))]
    SMT_Activity_LoadActivity = 387,
    [Carries(Result = "the number of rewards that can be claimed")]
    SMT_Activity_NoticeRefresh = 388,
    [Carries(typeof(ACTIVITY_TYPE), Result = "the event's id")]
    SMT_Activity_GetRewards = 389,
    [Carries(typeof(ACTIVITY_TYPE))]
    SMT_Activity_Completed = 390,
    SMT_Activity_FirstCharge = 391,
    SMT_Activity_GetFirstCharge = 392,
    [Carries(Result = "the event's id")]
    SMT_Activity_GetAccumulateRewards = 393,
    SMT_Activity_NoticeAccumulateRewards = 394,
    SMT_Activity_SevenQuestRefresh = 395,
    [Carries(Result = "the day")]
    SMT_Activity_SevenQuestGift = 396,
    SMT_Activity_Refresh = 397,
    [Carries(typeof(ST_GIFT_DATA))]
    SMT_Activity_ReceiveGiftData = 398,
    [Carries(typeof(MSG_RESP_ACTIVITY_BUY_GIFT))]
    SMT_Activity_Buy = 399,
    /// <summary>Not sent by anything.</summary>
    SMT_Activity_Buy_Daily = 400,
    [Carries(typeof(int), As = "the product's table id")]
    SMT_Activity_Buy_Cycle = 401,
    SMT_Activity_Buy_Triger = 402,
    [Carries(Result = "the reward's position in the list")]
    SMT_Activity_OnLineReward = 403,
    SMT_Activity_Bulletin_Load = 404,
    [Carries(Result = "the notice's id")]
    SMT_Activity_Bulletin_Reward = 405,
    SMT_Activity_ClosePanel = 406,
    SMT_Activity_Operating_Load = 407,
    SMT_Activity_Operating_Reload = 408,
    [Carries(typeof(int), As = "position of the changed entry in the event", Result = "the event's id")]
    SMT_Activity_Operating_Refresh = 409,
    SMT_Activity_Operating_RedPoint = 410,
    [Carries(Result = "the event's id")]
    SMT_Activity_LimitHero_Refresh = 411,
    SMT_Activity_LimitHeroReward_Load = 412,
    [Carries(typeof(MSG_REQUEST_HERO_REWARD_TOKEN_GET_REWARD))]
    SMT_Activity_LimitHeroReward_Reward = 413,
    SMT_Activity_HeroSummon_Update = 414,
    [Carries(typeof(MSG_RESP_ACTIVITY_HERO_SUMMON_GET_REWARD))]
    SMT_Activity_HeroSummon_GetReward = 415,
    [Carries(typeof(MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD), MayBeNull = true)]
    SMT_Activity_IsLandFund_Refresh = 416,
    SMT_Activity_DiamondLegend_Visit = 417,
    SMT_Activity_DiamondLegend_VisitResult = 418,
    SMT_Activity_DiamondLegend_ExchangeResult = 419,
    SMT_Activity_Stored_Refresh = 420,
    [Carries(typeof(MSG_RESP_ACTIVITY_PROGRESS_GET_REWARD))]
    SMT_Activity_Stored_GetReward_Return = 421,
    [Carries(typeof(MSG_PUSH_MAP_LOGIN_MONSTER_SIEGE_INFO))]
    SMT_MonsterSiege_LoginInfo = 422,
    [Carries(typeof(long), As = "when the siege opens, in seconds of the server's clock")]
    SMT_MonsterSiege_Ready = 423,
    [Carries(Result = "the siege's id")]
    SMT_MonsterSiege_Opened = 424,
    [Carries(Result = "the new phase")]
    SMT_MonsterSiege_PhaseChange = 425,
    [Carries(typeof(MSG_PUSH_MONSTER_SIEGE_END))]
    SMT_MonsterSiege_Ended = 426,
    [Carries(typeof(MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI))]
    SMT_MonsterSiege_GetUIInfo = 427,
    [Carries(typeof(MSG_RESP_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD), Result = "flags of the rewards that have been claimed")]
    [Carries(typeof(MSG_RESP_MAP_MONSTER_SIEGE_GET_SCORE_REWARD))]
    SMT_MonsterSiege_GetReward = 428,
    [Carries(typeof(MSG_RESP_RANK_SIEGE_PLAYER))]
    SMT_MonsterSiege_RankPlayer = 429,
    [Carries(typeof(MSG_RESP_RANK_SIEGE_GUILD))]
    SMT_MonsterSiege_RankGuild = 430,
    [Carries(typeof(MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK))]
    SMT_MonsterSiege_RankDamage = 431,
    [Carries(typeof(MSG_RESP_SHOP_LOAD))]
    SMT_Shop_Load = 432,
    [Carries(typeof(MSG_RESP_SHOP_LOAD))]
    SMT_Shop_Refresh = 433,
    [Carries(typeof(MSG_RESP_SHOP_ITEM_BUY))]
    SMT_Shop_Buy = 434,
    [Carries(typeof(uint), As = "the product's table id")]
    SMT_Mall_Buy = 435,
    SMT_Mall_ClosePanel = 436,
    [Carries(typeof(MSG_RESP_SERVER_LIST), Result = "the kind of list")]
    SMT_ChangeServer_GetServerList = 437,
    [Carries(typeof(MSG_RESP_GET_SERVER_INFO))]
    SMT_ChangeServer_GetServerInfo = 438,
    [Carries(typeof(MSG_RESP_CHANGE_SERVER))]
    SMT_ChangeServer_Changed = 439,
    [Carries(typeof(MSG_PUSH_MAP_SERVER_CLOSE))]
    SMT_ChangeServer_ServerClose = 440,
    [Carries(typeof(int), As = "always 0")]
    SMT_Treasure_NoticeResfresh = 441,
    [Carries(typeof(TreasureNpcData))]
    SMT_Treasure_NoticeAdd = 442,
    [Carries(typeof(MSG_RESP_TREASURE_OPEN))]
    SMT_Treasure_Opened = 443,
    [Carries(typeof(ulong), As = "the island's id")]
    SMT_Treasure_Destroy = 444,
    [Carries(typeof(MSG_RESP_ACTIVITY_GET_CARD_REWARD), MayBeNull = true)]
    SMT_DailyCycleCard_Refresh = 445,
    /// <summary>Not sent by anything.</summary>
    SMT_DailyCycleCard_Reward = 446,
    [Carries(Result = "the pass, a BattlePassType")]
    SMT_BattlePass_Refresh = 447,
    [Carries(typeof(MSG_REQUEST_ARENA_REWARD_TOKEN_GET_REWARD), MayBeNull = true, Result = "the pass, a BattlePassType")]
    [Carries(typeof(MSG_REQUEST_REWARD_TOKEN_GET_REWARD), MayBeNull = true)]
    [Carries(typeof(MSG_REQUEST_TOP_ARENA_REWARD_TOKEN_GET_REWARD), MayBeNull = true)]
    SMT_BattlePass_GetReward = 448,
    SMT_BattlePass_BuyPoints = 449,
    SMT_LordLvGift_Refresh = 450,
    [Carries(typeof(MSG_RESP_LORD_GIFT_GET_REWARD), Result = "the rewards that were requested, as flags of BattlePassSys")]
    SMT_LordLvGift_GetReward = 451,
    SMT_UI_HomeLandDefRewardClose = 452,
    SMT_GuildHunt_StateChange = 453,
    [Carries(typeof(MSG_RESP_BOOKING_GUILD_HUNT))]
    SMT_GuildHunt_OnBooking = 454,
    [Carries(typeof(MSG_RESP_GUILD_HUNT_HISTORY_SCORE_RANK))]
    SMT_GuildHunt_HistoryRank = 455,
    [Carries(typeof(List<ST_GUILD_HUNT_GUILD_INFO>), Result = "the number of attacks that are left")]
    SMT_GuildHunt_Rank = 456,
    [Carries(typeof(MSG_RESP_GUILD_HUNT_BOOKING_INFOS))]
    SMT_GuildHunt_GetBookingInfo = 457,
    [Carries(typeof(MSG_RESP_GUILD_HUNT_GROUP_MEMBERS))]
    SMT_GuildHunt_GetGroupInfo = 458,
    [Carries(typeof(MSG_RESP_GUILD_HUNT_ACTIVITY_INFO))]
    SMT_GuildHunt_GetHuntInfo = 459,
    SMT_GuildHunt_EnterScene = 460,
    SMT_GuildHunt_ExitScene = 461,
    /// <summary>A new day begins, or its data has arrived.</summary>
    [Carries(Result = "SysMgr.NewDayBegins or SysMgr.NewDayIsLoaded")]
    SMT_CrossDay = 462,
    SMT_RewardBar_Load = 463,
    [Carries(Result = "1 if the server has answered a request")]
    SMT_RewardBar_Refresh = 464,
    [Carries(typeof(MSG_RESP_REWARD_BAR_GAINS), Result = "the box's id")]
    SMT_RewardBar_Gains = 465,
    [Carries(Result = "how the player has paid")]
    SMT_RewardBar_SpeedUp = 466,
    SMT_RewardBar_Opened = 467,
}
