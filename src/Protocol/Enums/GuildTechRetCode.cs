namespace Vantor.Net.Msg;

/// <summary>Results of the guild technology messages.</summary>
public enum GuildTechRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_GuildTech_None = 0,
    Msg_Error_GuildTech_LoadDataError = 100,
    Msg_Error_GuildTech_NotJoinGuild = 101,
    Msg_Error_GuildTech_NotFindTech = 102,
    Msg_Error_GuildTech_IdNotExist = 103,
    Msg_Error_GuildTech_IdStatusNotLock = 104,
    Msg_Error_GuildTech_ConfigIsNull = 105,
    Msg_Error_GuildTech_CoreLvLimited = 106,
    Msg_Error_GuildTech_PreSkillUnlock = 107,
    Msg_Error_GuildTech_IdStatusNotAvailable = 108,
    Msg_Error_GuildTech_NotGuild = 109,
    Msg_Error_GuildTech_MoneyNotEnough = 110,
    Msg_Error_GuildTech_IsMaxLevel = 111,
    Msg_Error_GuildTech_InvalidOperate = 112,
    Msg_Error_GuildTech_ConcurrentCountLimit = 113,
    Msg_Error_GuildTech_NoPermission = 114,
}
