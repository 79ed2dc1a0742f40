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
/// The kinds of messages on the local bus. Old logs contain their numbers, so a number never changes; 350 and 351 are reserved. The
/// <see cref="CarriesAttribute"/> of a kind describes the result and the payload. Without a description, the result is 0 or the code of a server's answer.
/// If the payload is the answer itself, read the code there: the result can be 0 although the server has refused the request. A "table id" is the id of
/// a row in a design table. A building's id is the <c>IndexId</c> of a single building.
/// </summary>
public enum SysMessageTypes
{
    SMT_NONE = 0,
    /// <summary>The progress of loading, or the text beside it, has changed.</summary>
    [Carries(typeof(Controller.Loading.Data.SM_UpdateLoadingProgress))]
    SMT_UpdateLoadingProgress = 1,
    /// <summary>The server has sent all login data, or the player has entered the world map.</summary>
    [Carries(Result = "what has been loaded: 2 for the login data, 4 for the world map")]
    SMT_UpdateLoadOver = 2,
    /// <summary>The game has been loaded, and the player sees the island.</summary>
    SMT_LoadGame = 3,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_AddBuilding = 4,
    /// <summary>A new building has appeared on the island, and the player can choose its position.</summary>
    [Carries(typeof(SM_AddBuilding), MayBeNull = true, Result = "0 if the building fits there")]
    SMT_CreateMoveBuilding = 5,
    /// <summary>Sent only by spare code: the player no longer places a new building.</summary>
    SMT_UnCreateBuilding = 6,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_ConfirmBuilding = 7,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_CompleteBuilding = 8,
    /// <summary>Sent only by spare code: the player has begun to move a building.</summary>
    [Carries(typeof(int), As = "the building's id")]
    SMT_StartMoveBuilding = 9,
    /// <summary>The player has put down a building.</summary>
    [Carries(typeof(SM_AddBuilding), Result = "0 if the building stays there, 1 if it has gone back or wasn't lifted")]
    SMT_MoveBuilding = 10,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_ModifyBuilding = 11,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_DelBuilding = 12,
    /// <summary>The player has selected a building.</summary>
    [Carries(typeof(SM_AddBuilding))]
    SMT_Selected = 13,
    /// <summary>A building is no longer selected.</summary>
    [Carries(typeof(int), As = "the building's id; not a valid id when the island closes")]
    SMT_UnCheck = 14,
    /// <summary>Sent only by spare code: the player places a spell, or cancels that (the payload is false).</summary>
    [Carries(typeof(Vector3), As = "the spell's position", Result = "1 for a cancelled spell; other numbers mean nothing yet")]
    [Carries(typeof(bool))]
    SMT_magicPos = 15,
    /// <summary>The player has lifted a building.</summary>
    [Carries(typeof(int), As = "the building's id", Result = "always 1, for a lifted building")]
    SMT_MobileProgress = 16,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_OverMoveBuilding = 17,
    /// <summary>The buttons of a selected building have closed.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_BuildingButtonClosed = 18,
    /// <summary>Asks to dim the main screen and hide its bars, or to show both normally again. Nothing sends this yet.</summary>
    [Carries(Result = "1 to dim the screen, 0 to show it normally")]
    SMT_SetMainShadeBaseVisible = 19,
    /// <summary>Asks the main screen to hide its buttons, or to show them again.</summary>
    [Carries(typeof(int), As = "the same number as the result", MayBeNull = true, Result = "1 to hide the buttons, 0 to show them")]
    SMT_PlayMoveBuildingUIAnimation = 20,
    /// <summary>The server has begun an upgrade of the core, the island's central building.</summary>
    SMT_Building_BeginUpgrade = 21,
    /// <summary>The player has moved the building that the tutorial asks to move.</summary>
    [Carries(typeof(int), As = "the building's id")]
    SMT_BuildingMoveOver = 22,
    /// <summary>Sent only by spare code: the player has selected a building to move it. Nothing listens yet.</summary>
    [Carries(typeof(int), As = "the building's id")]
    SMT_SelectMove = 23,
    /// <summary>The camera has arrived at a building that the tutorial asks the player to move.</summary>
    SMT_MoveCameraOver = 24,
    /// <summary>The player has tapped the shop for limited-time events, which no island has yet.</summary>
    [Carries(typeof(int), As = "what was tapped, as an E_SpecialCheck")]
    SMT_SpecialCheck = 25,
    /// <summary>The next view is ready, and the clouds open.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_LodingOver = 26,
    /// <summary>A quest leads to the screen of the soldiers. Nothing listens yet.</summary>
    SMT_OpenSoliderPanel = 27,
    /// <summary>A quest leads to the soldiers in the barracks. Nothing listens yet.</summary>
    [Carries(Result = "the barracks' id; -1 if there are none")]
    SMT_OpenSoliderGarrisonPanel = 28,
    /// <summary>Asks for the screen on which the player chooses a hero to guard a building.</summary>
    [Carries(Result = "the building's id")]
    SMT_OpenGarrisonPanel = 29,
    /// <summary>Asks for a conversation. The payload is called at its end, with the conversation's id and whether it was completed.</summary>
    [Carries(typeof(Action<int, bool>), Result = "the conversation's table id")]
    SMT_OpenNpcDialoguePanel = 30,
    /// <summary>The condition of a guide, a part of the tutorial, is met, and the guide begins.</summary>
    [Carries(typeof(GuideInfo), Result = "1 if the player left the game during this guide")]
    SMT_OpenGuide = 31,
    /// <summary>Asks to open a feature.</summary>
    [Carries(typeof(int), As = "the page to open", MayBeNull = true, Result = "the feature, a FunctionOpenType")]
    SMT_OpenFunction = 32,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_OpenQuest = 33,
    /// <summary>Asks to close the buttons of the selected building.</summary>
    SMT_CloseBuildingButton = 34,
    /// <summary>The player has chosen a kind of battle, or has opened the reports about raids. Despite the name, this closes no panel.</summary>
    [Carries(typeof(InletType))]
    SMT_CloseBattleInletPanel = 35,
    /// <summary>Asks to show or hide the buttons with which the player places a new building.</summary>
    [Carries(Result = "1 to show the buttons")]
    SMT_Building_ShowCreateBuildingPanel = 36,
    /// <summary>A building is new or has changed. Without a payload, the server has refused a new building.</summary>
    [Carries(typeof(BuildingData), MayBeNull = true)]
    SMT_Building_RefreshBuildingInfo = 37,
    /// <summary>A building was removed from the island. Unlike <see cref="SMT_Builidng_DelBuilding"/>, sent only once for each building.</summary>
    [Carries(typeof(int), As = "the building's table id", Result = "the building's id")]
    SMT_Building_DeleteBuildingOver = 38,
    /// <summary>The server has answered the request to raise or lower a hero camp's flag. A raised flag shows the camp's range in the layout editor.</summary>
    [Carries(Result = "the building's id")]
    SMT_Builidng_HeroBaseStatus = 39,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Building_RefreshBuildingProccess = 40,
    /// <summary>The player has asked the server to finish a construction or upgrade at once.</summary>
    [Carries(Result = "the building's table id")]
    SMT_Building_UpgradeBuildingAaccelerate = 41,
    /// <summary>The time for which the player has an extra builder has changed.</summary>
    SMT_Building_RefreshQueue = 42,
    /// <summary>The upgrade of one building is complete.</summary>
    [Carries(typeof(short), As = "the new level", Result = "the building's table id")]
    SMT_Building_UpgradeOver = 43,
    /// <summary>The client has checked again whether any building can be upgraded.</summary>
    [Carries(Result = "1 if a building can be upgraded")]
    SMT_Builidng_RefreshBuildinStatus = 44,
    /// <summary>The buildings are about to be arranged anew, so the tips over them must disappear.</summary>
    SMT_Builidng_CloseResourceTip = 45,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Building_UpgradeRank = 46,
    /// <summary>The server has answered the request to upgrade all buildings of a kind.</summary>
    SMT_Building_LevelUp = 47,
    /// <summary>A building was removed, or the server has answered the request for that.</summary>
    [Carries(Result = "the building's table id; 0 when the server has answered")]
    SMT_Builidng_DelBuilding = 48,
    /// <summary>The player can build new kinds of buildings.</summary>
    [Carries(typeof(MSG_RESP_NEW_UNLOCK_BUILD))]
    SMT_Building_NewUnLock = 49,
    /// <summary>The server has refused to change the look of a building.</summary>
    SMT_Builidng_ChangeError = 50,
    /// <summary>Asks the screens to update the player's resources.</summary>
    SMT_ShowPlayerResource = 51,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_CreateCorpsCallback = 52,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_ChagneCorpsCallback = 53,
    /// <summary>Shows or hides the tip over a building with resources to collect.</summary>
    [Carries(typeof(SM_ResourceBuilding), Result = "the building's id")]
    SMT_ShowBuildingResource = 54,
    /// <summary>A new building is ready.</summary>
    [Carries(typeof(short), As = "the new level", Result = "the building's table id")]
    SMT_ShowBuildingCreateOverTip = 55,
    [Carries(typeof(uint), As = "the new amount", Result = "the type of the resource")]
    SMT_PlayerResourceUpdate = 56,
    SMT_PlayerPowerUpdate = 57,
    [Carries(Result = "the new level")]
    SMT_PlayerLevelUpdate = 58,
    /// <summary>The server has checked whether the player can take a name.</summary>
    [Carries(typeof(string), As = "the name")]
    SMT_CheckPlayerName = 59,
    /// <summary>The server has answered the request for a new name.</summary>
    SMT_PlayerNameUpdate = 60,
    /// <summary>The player has another portrait.</summary>
    [Carries(typeof(MSG_RESP_CHANGE_ACCOUNT_INFO))]
    SMT_PlayerFaceIdUpdate = 61,
    /// <summary>The player's portrait has another frame.</summary>
    [Carries(typeof(MSG_RESP_CHANGE_ACCOUNT_INFO))]
    SMT_PlayerFaceFrameUpdate = 62,
    /// <summary>The player has signed in, or the id of the previous player was cleared for a new login.</summary>
    SMT_Player_UserIdChanged = 63,
    /// <summary>The server has sent the player's ranks in the rankings by power.</summary>
    [Carries(typeof(MSG_RESP_POWER_RANK_INFO))]
    SMT_PlayerPowerRank = 64,
    /// <summary>The player's profile opens.</summary>
    SMT_Player_Open = 65,
    /// <summary>The server has sent what the panel about another player shows.</summary>
    [Carries(typeof(MSG_RESP_QUERY_ROLE_INFO))]
    SMT_QueryPlayerInfo = 66,
    /// <summary>The server has sent the time of the last raid on the player's island.</summary>
    SMT_LootDefenseTime = 67,
    /// <summary>The player has given up the protection from raids by attacking others.</summary>
    SMT_CancelLootDefenseTime = 68,
    /// <summary>The island has another look, called a skin.</summary>
    [Carries(Result = "the look's table id; 0 for the original look")]
    SMT_PlayerSkinIdUpdate = 69,
    /// <summary>The player has unlocked a look for the island.</summary>
    [Carries(typeof(ST_ACCOUNT_ATTR))]
    SMT_PlayerActiveSkin = 70,
    /// <summary>The player has unlocked a portrait.</summary>
    [Carries(typeof(ST_ACCOUNT_ATTR))]
    SMT_PlayerActiveFace = 71,
    /// <summary>The server has sent its time.</summary>
    [Carries(typeof(long), As = "the server's time in milliseconds")]
    SMT_RefreshServerTime = 72,
    /// <summary>The player has got arena points as the reward for an advert.</summary>
    SMT_ADWelfareReturn = 73,
    /// <summary>The server has answered a developer's command.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_GMCommand_Return = 74,
    /// <summary>Asks for a short text that disappears by itself.</summary>
    [Carries(typeof(string), As = "the text itself", MayBeNull = true, Result = "the text's id; 0 or -1 if the payload is the text")]
    SMT_ShowMessage = 75,
    /// <summary>Suppresses the short texts of <see cref="SMT_ShowMessage"/>, or allows them again. Suppressed texts are lost.</summary>
    [Carries(Result = "1 to suppress the texts, 0 to allow them")]
    SMT_ShowMessage_Block = 76,
    /// <summary>The player is in another view, such as a battle or the world map.</summary>
    [Carries(Result = "the previous view, as an E_ViewStatus")]
    SMT_ViewStatusExchange = 77,
    /// <summary>The player returns from the guild's screen to the list of mails.</summary>
    SMT_GuildViewReturnMailList = 78,
    /// <summary>The player returns from the guild's screen to the rankings.</summary>
    SMT_GuildViewReturnRankPanel = 79,
    /// <summary>The player has pressed the back key while searching for an opponent or preparing for a battle.</summary>
    SMT_ConfirmCloseMatchPanel = 80,
    /// <summary>The player has clicked the button for the guild's upgrade, so its red dot disappears.</summary>
    [Carries(typeof(bool), As = "always false")]
    SMT_GuildView_HideUpdateRedPoint = 81,
    /// <summary>The player has entered the world map or a similar map, such as that of a dungeon.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_WorldMap_Enter = 82,
    /// <summary>The player leaves the world map or a similar map, such as that of a dungeon.</summary>
    [Carries(typeof(int), As = "always 0", Result = "the next view, as an E_ViewStatus")]
    SMT_WorldMap_Exit = 83,
    SMT_WorldMap_CameraPositionChanged = 84,
    SMT_WorldMap_CameraDistanceChanged = 85,
    /// <summary>Sent only by spare code: the camera has begun to see a chunk of the map, or no longer sees it.</summary>
    [Carries(typeof(Vector2Int), Result = "1 if the chunk has become visible")]
    SMT_WorldMap_ChunkStateChange = 86,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_WorldMap_ChunkExploredDirty = 87,
    /// <summary>Asks to update the units in a chunk, a square part of the map. The payload is the chunk's column and row.</summary>
    [Carries(typeof(Vector2Int))]
    SMT_WorldMap_Chunk_RefreshUnits = 88,
    /// <summary>The player has selected a unit, or a point on the water.</summary>
    [Carries(typeof(GestureInfo), Result = "how the player has selected it, as an OpenSource")]
    SMT_WorldMap_Gesture_Event = 89,
    /// <summary>The player's island has moved on the map.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_WorldMap_SelfPlayer_Refreh = 90,
    /// <summary>The server has sent the state of a lord, a strong monster.</summary>
    [Carries(typeof(LordMonsterInfoData))]
    SMT_WorldMap_GetLordMonsterInfoResp = 91,
    /// <summary>The menu of a unit, or another menu on the map, has opened or closed.</summary>
    [Carries(typeof(int), As = "the unit's table id if the player's island has just jumped to it, otherwise 0", Result = "1 if it is shown, 0 if it is hidden")]
    SMT_WorldMap_ShowFunctionUI = 92,
    /// <summary>Another player invites the player to a team, or an invitation has ended.</summary>
    [Carries(typeof(ST_MAP_PLAYER_SIMPLE_INFO), When = 0)]
    [Carries(typeof(ulong), When = 1, As = "id of the player whose invitation has ended; null for all invitations", MayBeNull = true)]
    SMT_WorldMap_TeamInviter = 93,
    /// <summary>The player has founded a team, or the server has sent the player's team, for example after a change of map.</summary>
    [Carries(typeof(MSG_MAP_TEAM_REASON), Result = "0 if the player has founded the team, 1 if the server has sent its members")]
    SMT_WorldMap_TeamCreate = 94,
    /// <summary>A member of the team has joined, left or changed.</summary>
    [Carries(typeof(SimpleMemberInfo), Result = "the kind of change, an EM_MAP_TEAM_TYPE, plus 1000 times its MSG_MAP_TEAM_REASON")]
    SMT_WorldMap_TeamChangeEvent = 95,
    /// <summary>Another player asks to join the team, or an application has ended. With the result 2 and no payload, all have ended.</summary>
    [Carries(typeof(ST_MAP_PLAYER_SIMPLE_INFO), When = 0)]
    [Carries(typeof(ulong), When = 1, As = "id of an applicant whose application has ended")]
    [Carries(typeof(ulong), When = 3, As = "id of an applicant who is in another team now")]
    SMT_WorldMap_TeamApplication = 96,
    /// <summary>The captain of the team asks the player to follow.</summary>
    SMT_WorldMap_TeamInviteFollow = 97,
    /// <summary>The player has left the team, or goes to or from a dungeon. If the captain removes the player, <see cref="SMT_WorldMap_TeamChangeEvent"/> is sent instead.</summary>
    SMT_WorldMap_TeamExit = 98,
    /// <summary>A member of the team starts or stops following the captain.</summary>
    [Carries(typeof(ulong), As = "the member's id", Result = "0 if the member starts to follow the captain, 1 if the member stops")]
    SMT_WorldMap_TeamSnakeEvent = 99,
    /// <summary>The server has sent the state of a player on the map.</summary>
    [Carries(typeof(ST_MAP_PLAYER_SIMPLE_INFO))]
    SMT_WorldMap_GetPlayerInfoResp = 100,
    /// <summary>The player has begun or stopped accepting duels.</summary>
    [Carries(Result = "1 if the player accepts duels")]
    SMT_WorldMap_SetPvpState = 101,
    /// <summary>A lord, a strong monster, was defeated in the monster siege, or has disappeared.</summary>
    [Carries(typeof(ulong), As = "the lord's id")]
    SMT_WorldMap_LordMonsterDeath = 102,
    /// <summary>A lord, a strong monster, has appeared in the monster siege.</summary>
    [Carries(typeof(MainMapSys.SimpleMonsterData))]
    SMT_WorldMap_LordMonsterAppear = 103,
    /// <summary>A unit has reached the end of its path, or was already there. The payload is the unit's id and the purpose of the journey.</summary>
    [Carries(typeof((ulong, PathData.ArrivedAttachment)))]
    SMT_WorldMap_MoveArrived = 104,
    /// <summary>An island has arrived after a jump, or was already near enough. The payload is the island's id and the purpose of the jump.</summary>
    [Carries(typeof((ulong, PathData.ArrivedAttachment)))]
    SMT_WorldMap_TransferArrived = 105,
    /// <summary>The player has begun to wait for opponents in the borderland. Without a payload, the waiting has ended.</summary>
    [Carries(typeof(MSG_RESP_PVP_MAP_MATCH), MayBeNull = true)]
    SMT_WorldMap_BorderlandMatch = 106,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Magic_Upgrade = 107,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Magic_Upgrade_Completed = 108,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Magic_Equip = 109,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Magic_CancelUpgrade = 110,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Magic_UpgradeImmediate = 111,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Magic_Cast = 112,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Magic_Cancel = 113,
    /// <summary>The server has answered a request that a hero guards a building.</summary>
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_Hero_Bind = 114,
    /// <summary>A hero has left the guarded building, or the server has refused that.</summary>
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_Hero_UnBind = 115,
    /// <summary>The player has chosen a guard for a building in the layout editor.</summary>
    [Carries(typeof(int), As = "the building's id", Result = "the hero's table id")]
    SMT_Hero_Bind2 = 116,
    /// <summary>The player has removed a guard from a building in the layout editor.</summary>
    [Carries(typeof(int), As = "the building's id", Result = "the hero's table id")]
    SMT_Hero_UnBind2 = 117,
    /// <summary>The player's heroes, or the buildings that they guard, have changed.</summary>
    [Carries(typeof(MSG_NOTICE_ADD_HERO), When = 0, MayBeNull = true)]
    [Carries(typeof(int), When = 1, As = "table id of the removed hero; null for several heroes", MayBeNull = true)]
    SMT_Hero_Refresh = 118,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Hero_New = 119,
    /// <summary>The server has answered the request to raise a hero's level.</summary>
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_Hero_UpgradeLevel = 120,
    /// <summary>The server has answered the request to give a hero another star.</summary>
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_Hero_UpgradeStar = 121,
    /// <summary>The server has answered the request to reset a hero's level.</summary>
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_Hero_ResetLevel = 122,
    /// <summary>The server has answered the request of <c>HeroSys.SoulHero</c>. No screen sends it yet, and what it changes is unknown.</summary>
    SMT_Hero_SOUL = 123,
    /// <summary>The server has answered the request for a breakthrough, which a hero needs at certain levels to rise further.</summary>
    [Carries(typeof(MSG_RESP_BREAK_LEVEL))]
    SMT_Hero_Break = 124,
    /// <summary>The player has claimed the reward for reading a hero's story.</summary>
    [Carries(Result = "the hero's table id")]
    SMT_Hero_Reward = 125,
    /// <summary>The server has answered the request to put a hero into the resonance crystal, which gives weak heroes a higher level.</summary>
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_HeroSync_Put = 126,
    /// <summary>The server has answered the request to take a hero out of the resonance crystal.</summary>
    SMT_HeroSync_Remove = 127,
    /// <summary>The server has answered the request to make a slot of the resonance crystal usable at once.</summary>
    SMT_HeroSync_Reset = 128,
    /// <summary>The server has answered the purchase of a slot of the resonance crystal.</summary>
    SMT_HeroSync_Unlock = 129,
    /// <summary>The five guards of the resonance crystal have changed. They are the heroes who give the others their level.</summary>
    SMT_HeroSync_Refresh = 130,
    /// <summary>The server has answered the request to enter a hero into the handbook.</summary>
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_HeroMap_Activate = 131,
    /// <summary>The server has answered the request to upgrade a hero's page in the handbook.</summary>
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_HeroMap_Upgrade = 132,
    /// <summary>The server has sent the level and the experience of the handbook.</summary>
    [Carries(Result = "1 if the handbook has reached a new level")]
    SMT_HeroMap_Refresh = 133,
    /// <summary>The server has answered the request to upgrade the handbook itself.</summary>
    SMT_HeroMap_ALL_Upgrade = 134,
    /// <summary>The server has answered the request to upgrade a hero's rune.</summary>
    [Carries(typeof(int), As = "the hero's table id")]
    SMT_Rune_Refresh = 135,
    /// <summary>The server has answered the request to give a hero a new rune.</summary>
    SMT_Rune_Draw = 136,
    /// <summary>Sent only by spare code: the server has sent the player's equipment.</summary>
    SMT_HeroEquip_Load = 137,
    /// <summary>Sent only by spare code: the player has got, lost or changed equipment.</summary>
    SMT_HeroEquip_Change = 138,
    /// <summary>Sent only by spare code: the server has answered the request that a hero puts on equipment.</summary>
    [Carries(Result = "the slot, or the negated error code")]
    SMT_HeroEquip_Dress = 139,
    /// <summary>Sent only by spare code: the server has answered the request that a hero takes off equipment.</summary>
    [Carries(Result = "the slot, or the negated error code")]
    SMT_HeroEquip_UnDress = 140,
    /// <summary>Sent only by spare code: the server has answered the request to improve equipment.</summary>
    [Carries(Result = "the slot, or the negated error code")]
    SMT_HeroEquip_Enhance = 141,
    /// <summary>The clouds over a battlefield have opened, and the player can act.</summary>
    SMT_Battle_InitialReady = 142,
    /// <summary>A hero who has fallen in a battle can fight again.</summary>
    [Carries(typeof(BattleMessageEnum.OnCardCDOver))]
    SMT_Battle_CardCDOver = 143,
    /// <summary>The data of a battle has arrived, and the screen that shows the opponent has opened.</summary>
    [Carries(typeof(Comp_DataMgr), Result = "always 1")]
    SMT_Battle_Open_Pnl_SelectOpponent = 144,
    /// <summary>The battlefield is ready, and the screen on which the player starts the battle appears.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Battle_Open_Pnl_BattleUI = 145,
    /// <summary>A battle of the expedition has ended.</summary>
    [Carries(typeof(int), As = "the same number as the result", Result = "1 for a victory")]
    SMT_Battle_ShowBattleResult = 146,
    /// <summary>The player has searched for an opponent for a raid, but took too long to attack.</summary>
    SMT_PlunderBattleEnd = 147,
    /// <summary>The player has left the Homeland Defence before the battle began.</summary>
    SMT_HomeLandDefenseBack = 148,
    /// <summary>Asks to show the main screen.</summary>
    SMT_UI_ShowMainUI = 149,
    /// <summary>Asks to hide the main screen.</summary>
    SMT_UI_HideMainUI = 150,
    /// <summary>The panel that shows rewards has closed.</summary>
    SMT_UI_RewardClosed = 151,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Battle_InitBattleMap = 152,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_EnterBattle = 153,
    /// <summary>The attacker's island has reached the opponent's.</summary>
    [Carries(typeof(BattleMessageEnum.OnHomesCollide))]
    SMT_Battle_Prepare_MoveOver = 154,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Battle_InitProgress = 155,
    /// <summary>The search for an opponent has ended. Nothing sends this yet.</summary>
    [Carries(typeof(bool), As = "whether there is an opponent")]
    SMT_Battle_Link = 156,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Battle_CreateBegin = 157,
    /// <summary>The server has refused to begin the battle.</summary>
    SMT_Battle_Prepare_Back = 158,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Battle_Subjection_Disposed = 159,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Battle_Building_Destroyed = 160,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Battle_UserHome = 161,
    /// <summary>Has a handler, but isn't sent yet: the player has chosen the side from which to attack.</summary>
    SMT_Battle_SelectDirection = 162,
    /// <summary>Passes the opponent to the loading screen of the Peak Arena.</summary>
    [Carries(typeof(MSG_NOTICE_ARENA_MATCH_READY))]
    SMT_RealTimeArena_MatchData = 163,
    /// <summary>A battle of the Peak Arena has been loaded, or can't be loaded.</summary>
    SMT_RealTimeArena_LoadOver = 164,
    /// <summary>The server has answered the request to found a guild.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_CREATE = 165,
    /// <summary>The server has sent a part of the list of guilds.</summary>
    [Carries(typeof(int), As = "always 0", Result = "1 if this part has no guilds, otherwise 0")]
    SMT_Guild_List = 166,
    /// <summary>The server has answered the player's application to a guild.</summary>
    [Carries(typeof(MSG_RESP_APPLY_JOIN_GUILD))]
    SMT_Guild_Join = 167,
    /// <summary>Another player has applied to the player's guild.</summary>
    [Carries(typeof(string), As = "the applicant's name")]
    SMT_Guild_Join_Notice = 168,
    /// <summary>The server has answered the player's decision about an applicant.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Verify = 169,
    /// <summary>A guild has decided about the player's application.</summary>
    [Carries(typeof(int), As = "always 0", Result = "0 if the player was accepted")]
    SMT_Guild_Verify_Notice = 170,
    /// <summary>The server has answered the player's invitation to another player.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Invite = 171,
    /// <summary>A guild invites the player.</summary>
    [Carries(typeof(MSG_NOTICE_INVITATION))]
    SMT_Guild_Invite_Notice = 172,
    /// <summary>The server has answered the player's decision about an invitation.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Invite_Verify = 173,
    /// <summary>Another player has accepted or declined the guild's invitation.</summary>
    [Carries(typeof(MSG_NOTICE_INVITATION_RESULT))]
    SMT_Guild_Invite_Verify_Notice = 174,
    /// <summary>The server has answered the request to leave the guild.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Exit = 175,
    /// <summary>The server has sent the data of the player's guild.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Info = 176,
    /// <summary>The server has sent the members of the player's guild.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_MemberList = 177,
    /// <summary>The server has answered the player's change to the guild's name, emblem or other data.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_ModifyInfo = 178,
    /// <summary>The server has sent the list of what has happened in the guild.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Log = 179,
    /// <summary>The data of the player's guild has changed.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Modify_Notice = 180,
    /// <summary>The server has answered the player's change to the rank of another member.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_ModifyRank = 181,
    /// <summary>The server has answered the request to make another member the guild's leader.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_TransferMaster = 182,
    /// <summary>The player has chosen a new leader for the guild, and is asked to confirm this.</summary>
    [Carries(typeof(ulong), As = "the member's id")]
    SMT_Guild_TransferMasterConfirm = 183,
    /// <summary>The server has answered the player's change to the names of the ranks.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_ModifyRankName = 184,
    /// <summary>The server has answered the request to upgrade the guild.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_UpgradeLevel = 185,
    /// <summary>The server has answered the request to remove a member.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_RemoveMember = 186,
    /// <summary>The player was removed from the guild.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_RemoveMember_Notice = 187,
    /// <summary>The player's guild no longer exists.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guild_Dissolve = 188,
    /// <summary>The player has another rank in the guild.</summary>
    [Carries(typeof(int), As = "always 0", Result = "the new rank")]
    SMT_Guild_ModifyRank_Notice = 189,
    /// <summary>The server has sent a short description of a guild.</summary>
    [Carries(typeof(MSG_RESP_GUILD_SUMMARY))]
    SMT_Guild_Summary_Notice = 190,
    /// <summary>The player has sent an invitation, and must wait before the next one.</summary>
    SMT_Guild_BeginInviteCD = 191,
    /// <summary>The server has sent the buildings of the guild's territory.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_GuildBuilding_Get = 192,
    /// <summary>The server has answered the request to use another layout of the territory.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_GuildBuilding_UseLayout = 193,
    /// <summary>The server has answered the request to save a layout of the territory.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_GuildBuilding_SaveLayout = 194,
    /// <summary>The server has answered the request to cancel the upgrade of a building on the guild's territory.</summary>
    [Carries(typeof(int), As = "the building's id")]
    SMT_GuildBuilding_UpgradeCancel = 195,
    /// <summary>The player places a new building on the guild's territory. Sent when it appears and whenever it has been moved.</summary>
    [Carries(typeof(SM_AddBuilding), Result = "0 if the building fits there")]
    SMT_GuildBuilding_CreateMove = 196,
    /// <summary>The player has begun to move a building on the guild's territory.</summary>
    [Carries(typeof(int), As = "the building's id")]
    SMT_GuildBuilding_StartMove = 197,
    /// <summary>The player has put down a building on the guild's territory.</summary>
    [Carries(typeof(SM_AddBuilding), Result = "0 if the building fits there")]
    SMT_GuildBuilding_Move = 198,
    /// <summary>The server has answered the request to found the guild's territory.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_GuildBuilding_CreateTerritory = 199,
    /// <summary>The player has cancelled a new building on the guild's territory.</summary>
    SMT_GuildBuilding_UnCreate = 200,
    /// <summary>The player holds a finger on a building on the guild's territory to lift it, or no longer does.</summary>
    [Carries(typeof(int), As = "the building's id", Result = "0 while a finger rests on the building")]
    SMT_GuildBuilding_MobileProgress = 201,
    /// <summary>A building on the guild's territory is no longer selected.</summary>
    [Carries(typeof(int), As = "the building's id")]
    SMT_GuildBuilding_UnCheck = 202,
    /// <summary>The player has selected a building on the guild's territory.</summary>
    [Carries(typeof(SM_AddBuilding))]
    SMT_GuildBuilding_Selected = 203,
    /// <summary>Asks to show or hide the buttons with which the player places a new building on the guild's territory.</summary>
    [Carries(Result = "1 to show the buttons")]
    SMT_GuildBuilding_ShowCreateBuildingPanel = 204,
    /// <summary>A building on the guild's territory is new or has changed. The payload is null if a new building was refused or cancelled.</summary>
    [Carries(typeof(BuildingData), MayBeNull = true)]
    SMT_GuildBuilding_RefreshBuildingInfo = 205,
    /// <summary>The server has answered the request to arrange the territory, which only one member can do at a time.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_GuildBuilding_LockEdit = 206,
    /// <summary>The territory shows a layout, or shows it again after a change.</summary>
    [Carries(typeof(int), As = "always 0", Result = "the layout's id")]
    SMT_GuildBuilding_ShowLayout = 207,
    /// <summary>The technologies of the guild have been loaded.</summary>
    SMT_GuildTech_Load = 208,
    /// <summary>The server has sent which technologies of the guild help the player now.</summary>
    SMT_GuildTech_Notice = 209,
    /// <summary>The server has answered the request to unlock, use or upgrade a technology.</summary>
    [Carries(typeof(int), As = "the technology's table id")]
    SMT_GuildTech_Operator = 210,
    /// <summary>A technology of the guild has reached a new level.</summary>
    [Carries(typeof(int), As = "the technology's table id")]
    SMT_GuildTech_SlotsUpGrade = 211,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_GuilTech_UpdateOverNotice = 212,
    /// <summary>The server has sent the divination cards. Each member of the guild can draw one a day.</summary>
    [Carries(typeof(MSG_RESP_DIVINATION_LOAD))]
    SMT_GuildQuest_Divination_Load = 213,
    /// <summary>The server has answered the request to draw a divination card.</summary>
    [Carries(typeof(MSG_RESP_DIVINATION_OPEN))]
    SMT_GuildQuest_Divination_Open = 214,
    /// <summary>The server has sent the time at which there will be new divination cards.</summary>
    SMT_GuildQuest_Divination_Refresh = 215,
    /// <summary>The server has sent the state of the guild's bosses.</summary>
    [Carries(typeof(MSG_RESP_GBOSS_LOAD))]
    SMT_GuildQuest_BossLoad = 216,
    /// <summary>The server has answered the request to wake, visit or attack a guild boss.</summary>
    [Carries(typeof(MSG_RESP_GBOSS_OPERATE))]
    SMT_GuildQuest_BossOperate = 217,
    /// <summary>The state of the guild's boss has changed.</summary>
    [Carries(typeof(MSG_NOTICE_GBOSS_INFO))]
    SMT_GuildQuest_BossInfo = 218,
    /// <summary>The server has sent the damage that each member has done to the guild's boss.</summary>
    [Carries(typeof(MSG_RESP_GBOSS_RANK))]
    SMT_GuildQuest_BossRank = 219,
    /// <summary>The server has answered the request for a reward of the guild's boss.</summary>
    [Carries(typeof(MSG_RESP_GBOSS_REWARDS))]
    SMT_GuildQuest_GBossReward = 220,
    /// <summary>The screen of the guild's bosses has closed.</summary>
    [Carries(typeof(bool), As = "whether a boss can be fought or a reward claimed")]
    SMT_GuildQuest_GBossState = 221,
    /// <summary>The screen of the divination cards has closed.</summary>
    [Carries(typeof(bool), As = "whether another card can be drawn")]
    SMT_GuildQuest_DivinationState = 222,
    /// <summary>The server has sent the state of the guild's home, an area where members can fight.</summary>
    [Carries(typeof(MSG_RESP_GHOME_LOAD))]
    SMT_GuildQuest_HomeLoad = 223,
    /// <summary>The server has answered a request about the guild's home.</summary>
    [Carries(typeof(MSG_RESP_GHOME_OPERATE))]
    SMT_GuildQuest_HomeOperate = 224,
    /// <summary>The state of the guild's home has changed.</summary>
    [Carries(typeof(MSG_NOTICE_GHOME_LOAD))]
    SMT_GuildQuest_HomeNotice = 225,
    /// <summary>The player goes to the map of the guild's boss.</summary>
    SMT_GuildQuest_EnterBossScene = 226,
    /// <summary>The player has opened the guild hunt.</summary>
    SMT_Guild_HuntClickHideRedPoint = 227,
    /// <summary>The server has sent the list of gifts that the player has received or given for wishes.</summary>
    SMT_GuildWish_Gift_Records = 228,
    /// <summary>The server has answered the player's gift for a wish.</summary>
    [Carries(typeof(uint), As = "the wish's id")]
    SMT_GuildWish_Gift_Result = 229,
    /// <summary>The server has answered the request to like a wish.</summary>
    SMT_GuildWish_Like_Result = 230,
    /// <summary>The server has answered the request to publish the player's own wish.</summary>
    SMT_GuildWish_Publish_Result = 231,
    /// <summary>The server has sent which wishes the player has made, liked and given to.</summary>
    SMT_GuildWish_Notice_WishStatus = 232,
    /// <summary>A wish was added, changed or removed.</summary>
    SMT_GuildWish_Notice_ListChange = 233,
    /// <summary>The server has sent the wishes of the guild.</summary>
    SMT_GuildWish_ListLoad = 234,
    /// <summary>The server has sent how many wishes the player has made today, and how many are allowed.</summary>
    SMT_GuildWish_SelfStatus = 235,
    /// <summary>The player has opened the wishes.</summary>
    SMT_GuildWish_HideRedPoint = 236,
    /// <summary>The player has closed the wishes.</summary>
    SMT_GuildWish_ClosePanel = 237,
    /// <summary>The server has sent the player's items.</summary>
    SMT_Item_ReceiveList = 238,
    /// <summary>The player's items have changed. The payload says which ones were removed.</summary>
    [Carries(typeof(MSG_NOTICE_REMOVE_ITEM), MayBeNull = true)]
    SMT_Item_RefreshItemList = 239,
    /// <summary>The player has got an item that causes a red dot on the bag.</summary>
    SMT_Item_NoticeBagShowRedPoint = 240,
    /// <summary>The server has answered the use of an item.</summary>
    [Carries(typeof(MSG_RESP_USE_ITEM))]
    [Carries(typeof(int), As = "always 0; sent when fragments were used to get a hero")]
    SMT_Item_UseRet = 241,
    /// <summary>Cards in the bag have become fragments. Nothing listens yet.</summary>
    [Carries(typeof(MSG_NOTICE_CARD_TO_SHARD))]
    SMT_Item_Decompose = 242,
    /// <summary>The number of hero cards or fragments in the bag has changed.</summary>
    SMT_Item_Activation = 243,
    /// <summary>Fragments have become a hero.</summary>
    [Carries(typeof(int), As = "always 0", Result = "the hero's table id")]
    SMT_Item_SHARD_TO_HERO = 244,
    /// <summary>The server has answered the request to exchange star shards, which suit many heroes, for fragments of a certain hero.</summary>
    SMT_Item_SHARD_TO_CARD = 245,
    /// <summary>The server has answered the sale of items.</summary>
    [Carries(typeof(MSG_RESP_SELL_ITEM))]
    SMT_Item_SELL = 246,
    /// <summary>The server has sent how far the player is in the expedition.</summary>
    [Carries(typeof(KING_EXPEDITION_INFO))]
    SMT_KingExpedtion_Info = 247,
    /// <summary>The server has accepted the player's challenge in the expedition.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_KingExpedtion_Challenge = 248,
    /// <summary>The server has sent how far the player is, after a battle of the expedition.</summary>
    [Carries(typeof(MSG_NOTICE_KING_EXPEDITION_CHALLENGE_RESULT))]
    SMT_KingExpedtion_Result = 249,
    /// <summary>Has a handler, but isn't sent yet: tells the tutorial how a battle of the expedition has ended.</summary>
    SMT_KingExpedtion_Result2 = 250,
    /// <summary>Tells the tutorial how a training battle, or the first battle of a new player, has ended.</summary>
    [Carries(typeof(int), As = "the training battle's number; 0 for the first battle", Result = "1 for a victory")]
    SMT_KingExpedtion_Result3 = 251,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_KingExpedtion_StageChanged = 252,
    /// <summary>The server has answered the request to show or claim the expedition's reward, which grows over time.</summary>
    [Carries(typeof(MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD))]
    SMT_KingExpedtion_Reward = 253,
    /// <summary>The server has answered the request for a quick reward: what the heroes collect on the expedition in some hours.</summary>
    [Carries(typeof(MSG_RESP_QUICK_HANG))]
    SMT_KingExpedtion_QuickHangReward = 254,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_KingExpedtion_InfoUpdate = 255,
    /// <summary>Has a handler, but isn't sent yet: the player leaves the result of a battle of the expedition.</summary>
    SMT_KingExpedtion_ClosePanel = 256,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_KingExpedtion_BattleId = 257,
    /// <summary>The player has left a battle of the expedition before it began.</summary>
    SMT_KingExpedtion_CreateChallengeUI = 258,
    /// <summary>The player has selected a stage of the expedition, or none.</summary>
    [Carries(typeof(int), As = "the stage; -1 for none")]
    SMT_KingExpedtion_GetBossClick = 259,
    /// <summary>Asks the screen of the expedition to show or hide its buttons.</summary>
    [Carries(typeof(bool), As = "whether the buttons are shown")]
    SMT_KingExpedtion_UIShowControl = 260,
    /// <summary>The server has sent the result of a Boss Rush.</summary>
    [Carries(typeof(MSG_NOTICE_BOSS_RUSH_CHALLENGE_RESULT))]
    SMT_BossRuch_Result = 261,
    /// <summary>The player has chosen a boss of the Boss Rush, and the list closes.</summary>
    [Carries(Result = "the boss's table id")]
    SMT_BossRuch_Close = 262,
    /// <summary>The red dot on the button for the expedition's bosses has appeared or disappeared.</summary>
    SMT_Boss_TipsSet = 263,
    /// <summary>The server has sent the newcomer ranking.</summary>
    [Carries(typeof(MSG_RESP_LOAD_NOOB))]
    SMT_KingExpedtion_NoobRank = 264,
    /// <summary>The server has sent the end time of the newcomer ranking, and the player's rank.</summary>
    [Carries(typeof(MSG_RESP_QUERY_NOOB_SUMMARY))]
    SMT_KingExpedtion_NoobSummary = 265,
    /// <summary>The server has answered the request for a daily reward of the newcomer ranking.</summary>
    [Carries(typeof(MSG_RESP_NOOB_DAILY_REWARD))]
    SMT_KingExpedtion_NoobReward = 266,
    /// <summary>The player has won the stage that unlocks the newcomer ranking.</summary>
    SMT_KingExpedtion_NoobOpen = 267,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_KingExpedtion_TurnToNoobRank = 268,
    /// <summary>A building in the layout editor is no longer selected.</summary>
    [Carries(typeof(int), As = "the building's id")]
    SMT_MapLayoutBuilding_UnCheck = 269,
    /// <summary>The player has selected a building in the layout editor.</summary>
    [Carries(typeof(SM_AddBuilding))]
    SMT_MapLayoutBuilding_Selected = 270,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_MapLayoutBuilding_Verify = 271,
    /// <summary>The player has lifted a building in the layout editor.</summary>
    [Carries(typeof(int), As = "the building's id", Result = "always 1, for a lifted building")]
    SMT_MapLayoutBuilding_MobileProgress = 272,
    /// <summary>A building on a visited island is no longer selected.</summary>
    [Carries(typeof(int), As = "the building's id; null if the building isn't there any more", MayBeNull = true)]
    SMT_MapObserve_UnCheck = 273,
    /// <summary>The player has selected a building on a visited island.</summary>
    [Carries(typeof(SM_AddBuilding))]
    SMT_MapObserve_Selected = 274,
    /// <summary>The list of the island's layouts has opened.</summary>
    SMT_LayoutManager_Enter = 275,
    /// <summary>The server has answered the request to use another layout of the island.</summary>
    [Carries(typeof(uint), As = "the layout's id")]
    SMT_LayoutManager_Use = 276,
    /// <summary>The server has answered the request to save a layout.</summary>
    [Carries(typeof(int), As = "the layout's id")]
    SMT_LayoutManager_Save = 277,
    /// <summary>The server has answered the request to copy a layout.</summary>
    SMT_LayoutManager_Copy = 278,
    /// <summary>The player takes a building off the layout.</summary>
    [Carries(Result = "the building's id")]
    SMT_LayoutManager_Remove = 279,
    /// <summary>The picture of a layout has changed.</summary>
    [Carries(Result = "the layout's id")]
    SMT_LayoutManager_RefreshShot = 280,
    /// <summary>Asks for the screen on which the player chooses a hero to guard a building in the layout.</summary>
    [Carries(Result = "the building's id")]
    SMT_LayoutManager_Garrision = 281,
    /// <summary>The server has answered the request for a reward, such as that of a quest or achievement.</summary>
    [Carries(typeof(MSG_RESP_RECEIVE_REWARD))]
    SMT_Quest_Reward = 282,
    /// <summary>The player's quests have changed.</summary>
    [Carries(typeof(int), As = "always 0", MayBeNull = true, Result = "table id of the finished quest, 0 for none; -1 on a new day")]
    SMT_Quset_Refresh = 283,
    /// <summary>The player has got new quests.</summary>
    SMT_Quset_New = 284,
    /// <summary>Asks for a short message that a quest is finished.</summary>
    [Carries(Result = "the quest's table id")]
    SMT_Quset_FinishMsg = 285,
    /// <summary>The player has claimed the reward of an achievement or another quest.</summary>
    [Carries(Result = "the type of achievement; -1 for other quests")]
    SMT_Achievement_RefreshType = 286,
    /// <summary>The server has answered the request for the reward of a kingdom order, on which heroes were sent away.</summary>
    [Carries(typeof(MSG_RESP_TAKE_REWARD))]
    SMT_Quest_Order_Reward = 287,
    /// <summary>The kingdom orders have changed.</summary>
    [Carries(Result = "1 if finished orders have raised the player's prestige, a level that brings better orders")]
    SMT_Quest_Order_Refresh = 288,
    /// <summary>The server has answered the request to send heroes on a kingdom order.</summary>
    SMT_Quest_Order_Dispatch = 289,
    /// <summary>The server has answered the request for the daily reward of the player's grade, which rises by progress in the game.</summary>
    SMT_Feats_Reward = 290,
    /// <summary>The server has answered the request to raise the player's grade, such as to "Captain 3".</summary>
    SMT_Feats_LevelUp = 291,
    /// <summary>The server has accepted or refused the player's chat message.</summary>
    [Carries(typeof(uint), As = "the channel's type")]
    SMT_Chat_SendCallback = 292,
    /// <summary>A chat message has arrived, or the player's own was sent.</summary>
    [Carries(typeof(ChatMessageData), Result = "1 if the message counts as read from the start, such as an old one of the guild")]
    SMT_Chat_MsgRecevied = 293,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Chat_GetHistory = 294,
    /// <summary>A chat channel was removed, emptied or moved to the top.</summary>
    [Carries(typeof(ChannelData_UI), MayBeNull = true, Result = "-1 if a channel was removed")]
    SMT_Chat_ChannelListChanged = 295,
    /// <summary>The server has sent the player's friends.</summary>
    SMT_Friend_OnLoad = 296,
    /// <summary>The player has new friends, or has lost some. The payload contains the new friends, or the ids of the lost ones.</summary>
    [Carries(typeof(Friend_Data[]), When = 0)]
    [Carries(typeof(ulong[]), When = 1)]
    SMT_Friend_ListChanged = 297,
    /// <summary>The list of players whom the player has blocked has changed.</summary>
    [Carries(Result = "0 for added, 1 for removed")]
    SMT_Friend_BlacklistChanged = 298,
    /// <summary>The list of players who want to be friends has changed.</summary>
    [Carries(Result = "0 for added, 1 for removed, -1 for cleared")]
    SMT_Friend_ApplyChanged = 299,
    /// <summary>The players found by a search have arrived, or one of them has changed.</summary>
    SMT_Friend_SearchResult = 300,
    /// <summary>Friendship points were given or received.</summary>
    SMT_Friend_PointStateChanged = 301,
    /// <summary>The player has given friendship points to a friend.</summary>
    [Carries(typeof(ulong), As = "the friend's id")]
    SMT_Friend_OnDonate = 302,
    /// <summary>The player has accepted friendship points from friends.</summary>
    [Carries(typeof(ulong), As = "the friend's id; 0 for all friends")]
    SMT_Friend_OnReceive = 303,
    /// <summary>The player has helped friends with an upgrade.</summary>
    [Carries(typeof(ulong), As = "the friend's id; 0 for all friends")]
    SMT_Friend_OnHandleHelp = 304,
    /// <summary>A friend asks for help with an upgrade, or no longer needs it.</summary>
    SMT_Friend_HelpStateChanged = 305,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Arena_BattleResult = 306,
    /// <summary>The server has sent the player's rank in an arena.</summary>
    SMT_Arena_RefreshSelfRank = 307,
    /// <summary>The server has answered the request for a battle in the showdown arena.</summary>
    [Carries(typeof(MSG_RESP_ARENA_MATCH))]
    SMT_Arena_Match = 308,
    /// <summary>The server has answered the purchase of another attempt in the showdown.</summary>
    SMT_Arena_Buy = 309,
    /// <summary>The server has sent the ranking of an arena.</summary>
    [Carries(typeof(MSG_RESP_RANK_WORLD))]
    SMT_Arena_Rank = 310,
    /// <summary>The server has sent the reward for the player's rank in the showdown.</summary>
    [Carries(typeof(MSG_RESP_GET_AWARD))]
    SMT_Arena_RankDayReward = 311,
    /// <summary>The player has claimed the reward box of the showdown.</summary>
    [Carries(typeof(MSG_RESP_ARENA_GET_SHOWDOWN_REWARD))]
    SMT_Arena_RankDayReward2 = 312,
    /// <summary>The server has sent the player's reward for a season of the Peak Arena.</summary>
    [Carries(typeof(MSG_RESP_GET_AWARD))]
    SMT_Peak_Arena_RankDayReward = 313,
    /// <summary>The server has sent the player's reward for a season of raids.</summary>
    [Carries(typeof(MSG_RESP_GET_AWARD))]
    SMT_Plunder_Season_RankDayReward = 314,
    /// <summary>The server has answered the request to join the season of raids.</summary>
    SMT_Plunder_Season_Join_Result = 315,
    /// <summary>The player has reached a higher tier in the Peak Arena. Nothing sends this yet.</summary>
    [Carries(typeof(MSG_PUSH_ARENA_GRADE_UPGRADE))]
    SMT_Arena_Grade_Upgrade = 316,
    /// <summary>The player has returned from an arena battle.</summary>
    SMT_Arena_RefreshUIView = 317,
    /// <summary>The server has sent new opponents for the showdown.</summary>
    [Carries(typeof(MSG_RESP_REFRESH_MATCH_DATA))]
    SMT_Arena_RefreshMatchData = 318,
    /// <summary>The reward box of the showdown has become full or empty.</summary>
    [Carries(Result = "1 if the reward box is full")]
    SMT_Arena_ShowFlag = 319,
    /// <summary>The server has answered the request for the reward of a step in raids or the Peak Arena.</summary>
    [Carries(typeof(MSG_RESP_ARENA_GET_GRADE_REWARD))]
    SMT_Arena_GetGradeReward = 320,
    /// <summary>The server has sent the player's state in the Peak Arena.</summary>
    SMT_Arena_DBServerPeakInfoReady = 321,
    /// <summary>The player can enter the Peak Arena from now on.</summary>
    SMT_Arena_NoticePeakArenaOpen = 322,
    /// <summary>The panel that shows the promotion to the Peak Arena has closed.</summary>
    SMT_Arena_CloseUnLockPanel = 323,
    /// <summary>The server has answered the request to search for an opponent in the Peak Arena.</summary>
    [Carries(typeof(ulong), As = "the longest duration of the search, in seconds")]
    SMT_Arena_MatchFind = 324,
    /// <summary>The player no longer searches for an opponent in the Peak Arena, or the server has refused to cancel the search.</summary>
    SMT_Arena_MatchAbandon = 325,
    /// <summary>An opponent has been found in the Peak Arena. Sent at once, before <see cref="SMT_Arena_MatchReady"/>.</summary>
    SMT_Arena_MatchReady_Before = 326,
    /// <summary>An opponent has been found in the Peak Arena.</summary>
    [Carries(typeof(MSG_NOTICE_ARENA_MATCH_READY))]
    SMT_Arena_MatchReady = 327,
    /// <summary>No opponent was found in the Peak Arena.</summary>
    SMT_Arena_MatchTimeout = 328,
    /// <summary>The state of the card draws has changed.</summary>
    SMT_HeroCard_Refresh = 329,
    /// <summary>The server has answered a card draw. After a successful free draw, the result is <c>HeroCardSys.FreeDraw</c>, not 0.</summary>
    [Carries(typeof(MSG_RESP_DRAW_HERO))]
    SMT_HeroCard_Draw = 330,
    /// <summary>The server has answered the request for a reward for many card draws.</summary>
    [Carries(typeof(uint), As = "the reward's position in the list")]
    SMT_HeroCard_Reward = 331,
    /// <summary>The screen with the details of a hero has closed.</summary>
    SMT_HeroCard_ResultContinue = 332,
    /// <summary>All drawn heroes are shown together.</summary>
    SMT_HeroCard_ShowResult = 333,
    /// <summary>The server has answered the request to visit another player's island.</summary>
    SMT_Visitor_Show = 334,
    /// <summary>Never sent, because the game has no soldiers yet: the server has answered the request to upgrade a soldier.</summary>
    [Carries(typeof(int), As = "the soldier's table id")]
    SMT_Solider_UpgradeStar = 335,
    /// <summary>Never sent, because the game has no soldiers yet: the player has got soldiers.</summary>
    SMT_Solider_Refresh = 336,
    /// <summary>Never sent, because the game has no soldiers yet: the server has answered the request that a soldier guards a building.</summary>
    [Carries(typeof(int), As = "the soldier's table id")]
    SMT_Solider_Bind = 337,
    /// <summary>Never sent, because the game has no soldiers yet: the upgrade of a soldier is complete.</summary>
    [Carries(Result = "the soldier's table id")]
    SMT_Solider_UpgradeOver = 338,
    [Carries(Result = "the number of unread mails, without battle reports and invitations")]
    SMT_Mail_Unread = 339,
    /// <summary>The server has sent the player's mails.</summary>
    SMT_Mail_List = 340,
    /// <summary>The server has answered what the player has done with a mail.</summary>
    SMT_Mail_Action = 341,
    /// <summary>Mails were read or deleted, or their rewards were claimed.</summary>
    SMT_Mail_RefreshStatus = 342,
    /// <summary>The server has accepted or refused the player's answers to a survey.</summary>
    SMT_Mail_Survey = 343,
    /// <summary>The server has answered the player's mail to all members of the guild.</summary>
    [Carries(typeof(MSG_RESP_SEND_UNION_MAIL))]
    SMT_Mail_SendResp = 344,
    /// <summary>There is a new mail for all players, which must be requested.</summary>
    SMT_Mail_NoticeGlobalMail = 345,
    /// <summary>A mail has arrived, and the mailbox has an unread invitation to a guild.</summary>
    SMT_Mail_HasNewGuildInvite = 346,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_LOADING_ERROR = 347,
    /// <summary>The app configuration, which has the addresses of the servers, was loaded or is missing.</summary>
    [Carries(Result = "0 if the configuration was read, 1 if it is missing, 2 if it can't be read")]
    SMT_LOADING_APPConfig = 348,
    /// <summary>The sign-in has succeeded, but the account service has sent no account id.</summary>
    SMT_LOADING_GETUSERID_ERROR = 349,
    /// <summary>The account service has answered whether the player has linked a publisher account.</summary>
    [Carries(typeof(string), As = "the account's name, or the error code", MayBeNull = true, Result = "1 if an account is linked, -1 if the request has failed")]
    SMT_PLATE_BindStatus_Vantor = 352,
    /// <summary>The account service has answered whether a Facebook account is linked.</summary>
    [Carries(typeof(string), As = "the account's name", MayBeNull = true, Result = "1 if an account is linked")]
    SMT_PLATE_BindStatus_FB = 353,
    /// <summary>The account service has answered the request to link a publisher account.</summary>
    [Carries(Result = "the SDK's result code")]
    SMT_PLATE_BindVantor_Callback = 354,
    /// <summary>Sent only by spare code: the account service has answered the request to link a Facebook account.</summary>
    [Carries(Result = "the SDK's result code")]
    SMT_PLATE_BindFB_Callback = 355,
    /// <summary>The account service has answered the change to another publisher account.</summary>
    [Carries(Result = "the SDK's result code")]
    SMT_PLATE_SwitchVantor_Callback = 356,
    /// <summary>Sent only by spare code: the account service has answered the change to another Facebook account.</summary>
    [Carries(Result = "the SDK's result code")]
    SMT_PLATE_SwitchFB_Callback = 357,
    /// <summary>The account service has answered the change to the account of the device.</summary>
    [Carries(Result = "the SDK's result code")]
    SMT_PLATE_SwitchDevice_Callback = 358,
    /// <summary>The account service has sent the agreements: those to sign, or the signed ones.</summary>
    [Carries(typeof(VantorAgreementSigningFile), When = 0, MayBeNull = true)]
    [Carries(typeof(TerminationInfo), When = 1, MayBeNull = true)]
    SMT_PLATE_GetAgreement = 359,
    /// <summary>The account service has answered the signature of the agreements.</summary>
    [Carries(Result = "0 if the agreement is signed")]
    SMT_PLATE_SignAgreementCallback = 360,
    /// <summary>The account service has answered the request to sign the player in again.</summary>
    [Carries(typeof(string), As = "the error code", MayBeNull = true, Result = "the SDK's result code")]
    SMT_PLATE_Relogin_Callback = 361,
    /// <summary>Asks for the dialog in which players rate the game. Nothing sends this yet.</summary>
    SMT_PLATE_DoRating = 362,
    /// <summary>The game has been loaded, and new agreements can be shown.</summary>
    SMT_PLATE_SignAgrement = 363,
    /// <summary>An agreement is about to be shown, so open web pages must close.</summary>
    SMT_PLATE_SignAgrement_Show = 364,
    /// <summary>The server has sent the ranking of the guilds.</summary>
    [Carries(typeof(MSG_RESP_RANK_TOP_GUILD_LOAD))]
    SMT_RankList_TopGuild = 365,
    /// <summary>The server has sent the ranking of the players.</summary>
    [Carries(typeof(MSG_RESP_RANK_TOP_PLAYERS_LOAD))]
    SMT_RankList_TopList = 366,
    /// <summary>The server has sent the ranking of the league, a weekly competition of the players by power.</summary>
    [Carries(typeof(MSG_RESP_RANK_GROUP_LOAD))]
    SMT_RankList_GroupList = 367,
    /// <summary>The server has answered the request for a reward of the league.</summary>
    SMT_RankList_Reward = 368,
    /// <summary>The server has sent the time at which the league's current week ends.</summary>
    SMT_Rank_Group_Refresh = 369,
    /// <summary>A guide, a part of the tutorial, has ended.</summary>
    [Carries(typeof(uint), As = "the guide's table id")]
    SMT_Guide_Over = 370,
    /// <summary>A guide has begun, or one of its steps has ended and the next one begins.</summary>
    [Carries(typeof(int), As = "the number of steps that are over", Result = "the guide's table id")]
    SMT_Guide_Step_Over = 371,
    /// <summary>Any panel has opened.</summary>
    [Carries(typeof(string), As = "the panel's name", Result = "the panel's layer, as a UILayer")]
    SMT_Guide_OpenPanel = 372,
    /// <summary>Any panel has closed.</summary>
    [Carries(typeof(string), As = "the panel's name")]
    SMT_Guide_ClosePanel = 373,
    /// <summary>A battle has been loaded, or can't be loaded. The result is 0 if it can't, 1 before its start, 2 if it is already running.</summary>
    [Carries(typeof(BattleMessageEnum.InitialOver))]
    SMT_Enter_Battle_InitialOver = 374,
    /// <summary>The server has answered a request about the survey.</summary>
    SMT_Guide_LinkReward = 375,
    /// <summary>The server has answered the request for the gems for a rating.</summary>
    SMT_Guide_RatingReward = 376,
    /// <summary>The server has answered the request for the gems for linking an account.</summary>
    [Carries(Result = "the server's result code; -1 if the server only reports whether the reward was claimed")]
    SMT_Guide_BindReward = 377,
    /// <summary>The player has claimed the reward for a new feature.</summary>
    [Carries(Result = "the feature's number")]
    SMT_Guide_FunctionOpenReward = 378,
    /// <summary>The list of heroes has opened.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Guide_OpenPanel_HeroList = 379,
    /// <summary>A quest asks for a guide, a part of the tutorial.</summary>
    [Carries(Result = "the guide's table id")]
    SMT_Guide_StartGuide = 380,
    /// <summary>Asks the main screen to unfold a button at which a guide points.</summary>
    [Carries(typeof(bool), As = "whether the guide's current step has just begun", Result = "what to unfold: 1 the menu, 2 the activities")]
    SMT_Guide_OpenMenu = 381,
    /// <summary>A battle has begun: the first of its players starts to fight.</summary>
    [Carries(typeof(BattleMessageEnum.BattleFieldStart))]
    SMT_Battle_BattleFieldStart = 382,
    /// <summary>The player of this device starts to fight or returns to a running battle, or a replay starts.</summary>
    [Carries(typeof(BattleMessageEnum.BattleStart))]
    SMT_Battle_BattleStart = 383,
    /// <summary>A battle has ended normally.</summary>
    [Carries(typeof(BattleMessageEnum.BattleEnd), Result = "how the battle has ended, as an E_EndType")]
    SMT_Battle_BattleEnd = 384,
    /// <summary>The player has left a battle.</summary>
    [Carries(typeof(BattleMessageEnum.BattleEnd), Result = "how the battle has ended, as an E_EndType")]
    SMT_Battle_BattleExit = 385,
    /// <summary>The server has sent the list of events, such as check-ins.</summary>
    [Carries(Result = "the number of events")]
    SMT_Activity_LoadList = 386,
    /// <summary>The server has sent the contents of an event.</summary>
    [Carries(typeof(ACTIVITY_INFO))]
    SMT_Activity_LoadActivity = 387,
    /// <summary>The server has sent the time of the next change to the list of events, and how often the player has logged in.</summary>
    [Carries(Result = "the number of rewards that can be claimed")]
    SMT_Activity_NoticeRefresh = 388,
    /// <summary>The player has claimed a reward of an event.</summary>
    [Carries(typeof(ACTIVITY_TYPE), Result = "the reward's id")]
    SMT_Activity_GetRewards = 389,
    /// <summary>The player has claimed all rewards of an event.</summary>
    [Carries(typeof(ACTIVITY_TYPE))]
    SMT_Activity_Completed = 390,
    /// <summary>The server has sent the state of the gift for the first top-up.</summary>
    SMT_Activity_FirstCharge = 391,
    /// <summary>The server has answered the request for the gift for the first top-up.</summary>
    SMT_Activity_GetFirstCharge = 392,
    /// <summary>The player has claimed the gift for a number of check-ins.</summary>
    [Carries(Result = "the gift's id")]
    SMT_Activity_GetAccumulateRewards = 393,
    /// <summary>The gifts for a number of check-ins have changed.</summary>
    SMT_Activity_NoticeAccumulateRewards = 394,
    /// <summary>The event of the player's first seven days has changed.</summary>
    SMT_Activity_SevenQuestRefresh = 395,
    /// <summary>The player has bought a gift in the event of the first seven days.</summary>
    [Carries(Result = "the day")]
    SMT_Activity_SevenQuestGift = 396,
    /// <summary>Another tab of the event centre may be available.</summary>
    SMT_Activity_Refresh = 397,
    /// <summary>The server makes the player a special offer.</summary>
    [Carries(typeof(ST_GIFT_DATA))]
    SMT_Activity_ReceiveGiftData = 398,
    /// <summary>The player has bought a gift in the mall, or a special offer.</summary>
    [Carries(typeof(MSG_RESP_ACTIVITY_BUY_GIFT))]
    SMT_Activity_Buy = 399,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_Activity_Buy_Daily = 400,
    /// <summary>The server has answered the purchase of the weekly or monthly card.</summary>
    [Carries(typeof(int), As = "the product's table id")]
    SMT_Activity_Buy_Cycle = 401,
    /// <summary>Has a handler, but isn't sent yet: the player has bought a special offer.</summary>
    SMT_Activity_Buy_Triger = 402,
    /// <summary>The player has claimed a gift that new players get some time after the first login.</summary>
    [Carries(Result = "the reward's position in the list")]
    SMT_Activity_OnLineReward = 403,
    /// <summary>The notices of the publisher have arrived.</summary>
    SMT_Activity_Bulletin_Load = 404,
    /// <summary>The player has claimed the reward of a notice.</summary>
    [Carries(Result = "the notice's id")]
    SMT_Activity_Bulletin_Reward = 405,
    /// <summary>Asks to close the event centre.</summary>
    SMT_Activity_ClosePanel = 406,
    /// <summary>The publisher's events, or only the player's progress in them, have arrived.</summary>
    SMT_Activity_Operating_Load = 407,
    /// <summary>The publisher's events have changed, and must be loaded again.</summary>
    SMT_Activity_Operating_Reload = 408,
    /// <summary>The player has checked in, traded or claimed a reward in one of the publisher's events.</summary>
    [Carries(typeof(int), As = "index of the day, or slot id of the trade or quest", Result = "the event's id")]
    SMT_Activity_Operating_Refresh = 409,
    /// <summary>The red dots of the publisher's events have changed.</summary>
    SMT_Activity_Operating_RedPoint = 410,
    /// <summary>The player has accepted a guest hero, whom an event lends for some days.</summary>
    [Carries(Result = "the event's id")]
    SMT_Activity_LimitHero_Refresh = 411,
    /// <summary>The server has sent the gifts that the player can claim when certain heroes have enough stars.</summary>
    SMT_Activity_LimitHeroReward_Load = 412,
    /// <summary>The player has claimed gifts that require a hero with enough stars.</summary>
    [Carries(typeof(MSG_REQUEST_HERO_REWARD_TOKEN_GET_REWARD))]
    SMT_Activity_LimitHeroReward_Reward = 413,
    /// <summary>The player has drawn heroes, which counts towards the gifts for draws.</summary>
    SMT_Activity_HeroSummon_Update = 414,
    /// <summary>The server has answered the request for a gift for drawing heroes.</summary>
    [Carries(typeof(MSG_RESP_ACTIVITY_HERO_SUMMON_GET_REWARD))]
    SMT_Activity_HeroSummon_GetReward = 415,
    /// <summary>The server has answered the purchase of a fund, or the request for its gems (with a payload).</summary>
    [Carries(typeof(MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD), MayBeNull = true)]
    SMT_Activity_IsLandFund_Refresh = 416,
    /// <summary>The server has answered the request to visit one of the races (peoples), from which a hero may join.</summary>
    SMT_Activity_DiamondLegend_Visit = 417,
    /// <summary>The server has sent which hero offers to join.</summary>
    SMT_Activity_DiamondLegend_VisitResult = 418,
    /// <summary>The server has answered the request to pay gems, so that the offered hero joins.</summary>
    SMT_Activity_DiamondLegend_ExchangeResult = 419,
    /// <summary>The top-up events or their rewards have changed.</summary>
    SMT_Activity_Stored_Refresh = 420,
    /// <summary>The server has answered the request for a reward of a top-up event.</summary>
    [Carries(typeof(MSG_RESP_ACTIVITY_PROGRESS_GET_REWARD))]
    SMT_Activity_Stored_GetReward_Return = 421,
    /// <summary>The server has sent the state of the monster siege, after the login.</summary>
    [Carries(typeof(MSG_PUSH_MAP_LOGIN_MONSTER_SIEGE_INFO))]
    SMT_MonsterSiege_LoginInfo = 422,
    /// <summary>The next monster siege has been announced.</summary>
    [Carries(typeof(long), As = "when the siege opens, in seconds of the server clock")]
    SMT_MonsterSiege_Ready = 423,
    /// <summary>A monster siege has begun.</summary>
    [Carries(Result = "the siege's id")]
    SMT_MonsterSiege_Opened = 424,
    [Carries(Result = "the new phase")]
    SMT_MonsterSiege_PhaseChange = 425,
    [Carries(typeof(MSG_PUSH_MONSTER_SIEGE_END))]
    SMT_MonsterSiege_Ended = 426,
    /// <summary>The server has sent the scores of the monster siege.</summary>
    [Carries(typeof(MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI))]
    SMT_MonsterSiege_GetUIInfo = 427,
    /// <summary>The player has claimed a reward in the monster siege: for the score or, if the payload's type contains GLOBAL, for kills.</summary>
    [Carries(typeof(MSG_RESP_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD), Result = "flags of the rewards that have been claimed")]
    [Carries(typeof(MSG_RESP_MAP_MONSTER_SIEGE_GET_SCORE_REWARD))]
    SMT_MonsterSiege_GetReward = 428,
    /// <summary>The server has sent the ranking of the players in the monster siege.</summary>
    [Carries(typeof(MSG_RESP_RANK_SIEGE_PLAYER))]
    SMT_MonsterSiege_RankPlayer = 429,
    /// <summary>The server has sent the ranking of the guilds in the monster siege.</summary>
    [Carries(typeof(MSG_RESP_RANK_SIEGE_GUILD))]
    SMT_MonsterSiege_RankGuild = 430,
    /// <summary>The server has sent who has done the most damage to a lord of the monster siege.</summary>
    [Carries(typeof(MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK))]
    SMT_MonsterSiege_RankDamage = 431,
    /// <summary>The server has sent the items of a shop.</summary>
    [Carries(typeof(MSG_RESP_SHOP_LOAD))]
    SMT_Shop_Load = 432,
    /// <summary>The server has answered the request for other items in a shop.</summary>
    [Carries(typeof(MSG_RESP_SHOP_LOAD))]
    SMT_Shop_Refresh = 433,
    /// <summary>The server has answered the purchase of an item in a shop.</summary>
    [Carries(typeof(MSG_RESP_SHOP_ITEM_BUY))]
    SMT_Shop_Buy = 434,
    /// <summary>The server has answered the purchase of resources for gems.</summary>
    [Carries(typeof(uint), As = "the product's table id")]
    SMT_Mall_Buy = 435,
    /// <summary>The player has pressed the back key in the mall.</summary>
    SMT_Mall_ClosePanel = 436,
    /// <summary>The server has sent a list of servers to which the island can move.</summary>
    [Carries(typeof(MSG_RESP_SERVER_LIST), Result = "the type of these servers")]
    SMT_ChangeServer_GetServerList = 437,
    /// <summary>The server has sent the state of one server.</summary>
    [Carries(typeof(MSG_RESP_GET_SERVER_INFO))]
    SMT_ChangeServer_GetServerInfo = 438,
    /// <summary>The server has answered the request to move the island to another server.</summary>
    [Carries(typeof(MSG_RESP_CHANGE_SERVER))]
    SMT_ChangeServer_Changed = 439,
    /// <summary>The player's server will close.</summary>
    [Carries(typeof(MSG_PUSH_MAP_SERVER_CLOSE))]
    SMT_ChangeServer_ServerClose = 440,
    /// <summary>The player's treasure maps have changed.</summary>
    [Carries(typeof(int), As = "always 0")]
    SMT_Treasure_NoticeResfresh = 441,
    /// <summary>An island with a treasure has appeared for the player.</summary>
    [Carries(typeof(TreasureNpcData))]
    SMT_Treasure_NoticeAdd = 442,
    /// <summary>The player has dug up a treasure.</summary>
    [Carries(typeof(MSG_RESP_TREASURE_OPEN))]
    SMT_Treasure_Opened = 443,
    /// <summary>An island with a treasure has disappeared.</summary>
    [Carries(typeof(ulong), As = "the island's id")]
    SMT_Treasure_Destroy = 444,
    /// <summary>The weekly or monthly card has changed. With a payload, the player has claimed its reward.</summary>
    [Carries(typeof(MSG_RESP_ACTIVITY_GET_CARD_REWARD), MayBeNull = true)]
    SMT_DailyCycleCard_Refresh = 445,
    /// <summary>Not used. The number is kept for old logs.</summary>
    SMT_DailyCycleCard_Reward = 446,
    /// <summary>A pass has changed.</summary>
    [Carries(Result = "the pass, a BattlePassType")]
    SMT_BattlePass_Refresh = 447,
    /// <summary>The player has claimed rewards of a pass. The payload is the request for them.</summary>
    [Carries(typeof(MSG_REQUEST_ARENA_REWARD_TOKEN_GET_REWARD), MayBeNull = true, Result = "the pass, a BattlePassType")]
    [Carries(typeof(MSG_REQUEST_REWARD_TOKEN_GET_REWARD), MayBeNull = true)]
    [Carries(typeof(MSG_REQUEST_TOP_ARENA_REWARD_TOKEN_GET_REWARD), MayBeNull = true)]
    SMT_BattlePass_GetReward = 448,
    /// <summary>The player has bought points for a pass.</summary>
    SMT_BattlePass_BuyPoints = 449,
    /// <summary>The gifts for player levels have changed.</summary>
    SMT_LordLvGift_Refresh = 450,
    /// <summary>The player has claimed a gift for a player level.</summary>
    [Carries(typeof(MSG_RESP_LORD_GIFT_GET_REWARD), Result = "the claimed rewards: 1 for the free one, 2 for the paid one, 3 for both")]
    SMT_LordLvGift_GetReward = 451,
    /// <summary>The player has closed the panel with rewards while the panel for choosing a battle was open.</summary>
    SMT_UI_HomeLandDefRewardClose = 452,
    /// <summary>The guild hunt has begun, ended or entered another phase.</summary>
    SMT_GuildHunt_StateChange = 453,
    /// <summary>The guild has booked a time for its hunt.</summary>
    [Carries(typeof(MSG_RESP_BOOKING_GUILD_HUNT))]
    SMT_GuildHunt_OnBooking = 454,
    /// <summary>The server has sent the ranking of the guilds in the last hunt.</summary>
    [Carries(typeof(MSG_RESP_GUILD_HUNT_HISTORY_SCORE_RANK))]
    SMT_GuildHunt_HistoryRank = 455,
    /// <summary>The server has sent the scores of the guilds in the hunt.</summary>
    [Carries(typeof(List<ST_GUILD_HUNT_GUILD_INFO>), Result = "the number of attacks that are left")]
    SMT_GuildHunt_Rank = 456,
    /// <summary>The server has sent how many guilds have booked each time for a hunt.</summary>
    [Carries(typeof(MSG_RESP_GUILD_HUNT_BOOKING_INFOS))]
    SMT_GuildHunt_GetBookingInfo = 457,
    /// <summary>The server has sent the guilds that compete in the hunt.</summary>
    [Carries(typeof(MSG_RESP_GUILD_HUNT_GROUP_MEMBERS))]
    SMT_GuildHunt_GetGroupInfo = 458,
    /// <summary>The server has sent the state of the guild hunt.</summary>
    [Carries(typeof(MSG_RESP_GUILD_HUNT_ACTIVITY_INFO))]
    SMT_GuildHunt_GetHuntInfo = 459,
    /// <summary>The player has entered the map of the guild hunt.</summary>
    SMT_GuildHunt_EnterScene = 460,
    /// <summary>The player has left the map of the guild hunt. Nothing sends this yet.</summary>
    SMT_GuildHunt_ExitScene = 461,
    /// <summary>A new day has begun. Sent twice: for systems to request its data, and some seconds later for screens to show them.</summary>
    [Carries(Result = "SysMgr.NewDayBegins or SysMgr.NewDayIsLoaded")]
    SMT_CrossDay = 462,
    /// <summary>The server has sent the boxes that the player has won in raids and in the Peak Arena.</summary>
    SMT_RewardBar_Load = 463,
    /// <summary>The boxes from raids and the Peak Arena have changed.</summary>
    [Carries(Result = "1 if the server has answered a request")]
    SMT_RewardBar_Refresh = 464,
    /// <summary>The server has sent what was in a reward box.</summary>
    [Carries(typeof(MSG_RESP_REWARD_BAR_GAINS), Result = "the box's id in the item table")]
    SMT_RewardBar_Gains = 465,
    /// <summary>The player has shortened the time until a reward box opens.</summary>
    [Carries(Result = "an OPEN_MODE: 0 with an advert, 1 with gems, which open the box at once")]
    SMT_RewardBar_SpeedUp = 466,
    /// <summary>The player has begun to open a reward box, which takes hours.</summary>
    SMT_RewardBar_Opened = 467,
}
