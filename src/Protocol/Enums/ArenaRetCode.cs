namespace Vantor.Net.Msg;

/// <summary>
/// Results of the messages about the arenas: raids, the showdown and the Peak Arena. Codes that have no comment are never sent by the local
/// servers. Only their names are known.
/// </summary>
public enum ArenaRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Arena_None = 0,
    Msg_Error_Arena_UnknownErr = 1,
    Msg_Error_Arena_AlreadyGetRwd = 2,
    /// <summary>There is no reward to claim.</summary>
    Msg_Error_Arena_CanNotGetRwd = 3,
    /// <summary>The player has too few gems to buy a challenge.</summary>
    Msg_Error_Arena_LackMoney = 4,
    /// <summary>The player has already bought as many challenges with gems as a day allows.</summary>
    Msg_Error_Arena_LimitBuy = 5,
    /// <summary>The player can't search for an opponent, because the Peak Arena isn't open or a battle is running.</summary>
    Msg_Error_Arena_MatchFail = 6,
    Msg_Error_Arena_FightParamErr = 7,
    /// <summary>The player has no challenges left.</summary>
    Msg_Error_Arena_LackFightCnt = 8,
    Msg_Error_Arena_TimeLimit = 9,
    /// <summary>The player can't buy a challenge, because the player already has as many as possible.</summary>
    Msg_Error_Arena_MaxFightCnt = 10,
    Msg_Error_Arena_RedisNotConnect = 11,
    Msg_Error_Arena_RedisLoadFail = 12,
    Msg_Error_Arena_LevelLimit = 13,
    Msg_Error_Arena_JoinSeasonTime = 14,
    Msg_Error_Arena_Refresh_Quickly = 15,
    /// <summary>The list of opponents has no opponent with this index.</summary>
    Msg_Error_Arena_MatchIndexErr = 16,
    /// <summary>The player lacks the item that pays for a challenge.</summary>
    Msg_Error_Arena_LackItem = 17,
    Msg_Error_Arena_Low_Level = 18,
    Msg_Error_Arena_Config_Err = 19,
}
