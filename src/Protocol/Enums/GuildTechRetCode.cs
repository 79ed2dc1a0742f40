namespace Vantor.Net.Msg;

/// <summary>Results of the guild technology messages.</summary>
public enum GuildTechRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_GuildTech_None = 0,
    Msg_Error_GuildTech_LoadDataError = 100,
    /// <summary>The player isn't in a guild.</summary>
    Msg_Error_GuildTech_NotJoinGuild = 101,
    /// <summary>The technology wasn't found. The local servers send <see cref="Msg_Error_GuildTech_IdNotExist"/> instead.</summary>
    Msg_Error_GuildTech_NotFindTech = 102,
    /// <summary>The guild has no technology with the requested id.</summary>
    Msg_Error_GuildTech_IdNotExist = 103,
    /// <summary>The technology is already unlocked.</summary>
    Msg_Error_GuildTech_IdStatusNotLock = 104,
    /// <summary>The tables lack the technology.</summary>
    Msg_Error_GuildTech_ConfigIsNull = 105,
    /// <summary>The guild's research institute has too low a level.</summary>
    Msg_Error_GuildTech_CoreLvLimited = 106,
    /// <summary>An earlier technology, which this one needs, isn't unlocked.</summary>
    Msg_Error_GuildTech_PreSkillUnlock = 107,
    /// <summary>The technology isn't unlocked, or is already in use or being upgraded.</summary>
    Msg_Error_GuildTech_IdStatusNotAvailable = 108,
    /// <summary>The guild doesn't exist.</summary>
    Msg_Error_GuildTech_NotGuild = 109,
    /// <summary>The guild lacks funds, or the player lacks merit, the currency of guild members.</summary>
    Msg_Error_GuildTech_MoneyNotEnough = 110,
    Msg_Error_GuildTech_IsMaxLevel = 111,
    Msg_Error_GuildTech_InvalidOperate = 112,
    /// <summary>Another technology is being upgraded.</summary>
    Msg_Error_GuildTech_ConcurrentCountLimit = 113,
    Msg_Error_GuildTech_NoPermission = 114,
}
