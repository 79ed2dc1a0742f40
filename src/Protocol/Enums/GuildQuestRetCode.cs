namespace Vantor.Net.Msg;

/// <summary>
/// Results of the messages about what the members of a guild do together: fight the guild boss, help with wishes, and draw cards ("divination").
/// A "scene" is the map on which the boss stands.
/// </summary>
/// <remarks>The local servers send only some of these codes. Real servers may send the others, too.</remarks>
public enum GuildQuestRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_GuildQuest_None = 0,
    Msg_Error_GuildQuest_LoadDataError = 100,
    Msg_Error_GuildQuest_NotJoinGuild = 101,
    Msg_Error_GuildQuest_NotFindQuest = 102,
    Msg_Error_GuildQuest_ConfigError = 103,
    /// <summary>Like <see cref="Msg_Error_GuildQuest_StateError"/>, which the local servers send instead.</summary>
    Msg_Error_GuildQuest_InvalidStatus = 104,
    /// <summary>The player has already drawn a card today.</summary>
    Msg_Error_GuildQuest_TimesExhaust = 105,
    /// <summary>There is no such monster, reward or card, or the guild can't wake this boss yet.</summary>
    Msg_Error_GuildQuest_InvalidId = 106,
    Msg_Error_GuildQuest_Uninitialized = 107,
    Msg_Error_GuildQuest_PermissionDenied = 108,
    Msg_Error_GuildQuest_MoneyNotEnough = 109,
    /// <summary>The boss or the reward is in the wrong state, for example because the boss is no longer awake.</summary>
    Msg_Error_GuildQuest_StateError = 110,
    /// <summary>The player has nothing to give for the wish.</summary>
    Msg_Error_GuildQuest_InvalidParams = 111,
    /// <summary>The player has no battles left against this boss.</summary>
    Msg_Error_GuildQuest_FreeTimesExhaust = 112,
    Msg_Error_GuildQuest_PayTimesExhaust = 113,
    /// <summary>The guild boss isn't open to the player yet.</summary>
    Msg_Error_GuildQuest_LevelLimit = 114,
    Msg_Error_GuildQuest_EnterSceneError = 115,
    /// <summary>The player is still in a team dungeon, and has to leave it first.</summary>
    Msg_Error_GuildQuest_SceneStatusError = 116,
    /// <summary>The boss's map is being prepared.</summary>
    Msg_Error_GuildQuest_ScenePending = 117,
    /// <summary>The boss's map isn't ready. The client shows a general refusal, without this reason.</summary>
    Msg_Error_GuildQuest_SceneNotReady = 118,
    /// <summary>The player is already on the boss's map.</summary>
    Msg_Error_GuildQuest_SceneHasRole = 119,
    /// <summary>The boss's map is being closed.</summary>
    Msg_Error_GuildQuest_SceneInRelease = 120,
    /// <summary>The server doesn't support the request.</summary>
    Msg_Error_GuildQuest_Unavailable = 121,
    /// <summary>The reward has already been claimed.</summary>
    Msg_Error_GuildQuest_Got = 122,
    /// <summary>There is no such boss.</summary>
    Msg_Error_GuildQuest_Invalid_BossId = 123,
    /// <summary>The player doesn't have the hero whose fragments the wish is for.</summary>
    Msg_Error_GuildQuest_NotGotHero = 124,
    /// <summary>Nobody can wish for this hero's fragments or this building's cards.</summary>
    Msg_Error_GuildQuest_InvalidQuality = 125,
    /// <summary>The player has already made all wishes of the day.</summary>
    Msg_Error_GuildQuest_NotAvailableTimes = 126,
    /// <summary>There is no wish with this id.</summary>
    Msg_Error_GuildQuest_InvalidSlotsId = 127,
    /// <summary>The player has already liked the wish, or it is no longer open.</summary>
    Msg_Error_GuildQuest_AlreadyLike = 128,
    /// <summary>The wish is the player's own, and only others can grant it.</summary>
    Msg_Error_GuildQuest_Owner = 129,
    /// <summary>The player has already given something for the wish.</summary>
    Msg_Error_GuildQuest_AlreadyGift = 130,
    /// <summary>The wish is no longer open.</summary>
    Msg_Error_GuildQuest_DelSlotId = 131,
    /// <summary>The player doesn't have the building whose cards the wish is for.</summary>
    Msg_Error_GuildQuest_NotGotBuilding = 132,
    Msg_Error_GuildQuest_InvalidType = 133,
}
