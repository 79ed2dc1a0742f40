namespace Vantor.Net.Msg;

/// <summary>Results of the arena messages. The local servers only send some of them.</summary>
public enum ArenaRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Arena_None = 0,
    Msg_Error_Arena_UnknownErr = 1,
    Msg_Error_Arena_AlreadyGetRwd = 2,
    Msg_Error_Arena_CanNotGetRwd = 3,
    Msg_Error_Arena_LackMoney = 4,
    Msg_Error_Arena_LimitBuy = 5,
    Msg_Error_Arena_MatchFail = 6,
    Msg_Error_Arena_FightParamErr = 7,
    Msg_Error_Arena_LackFightCnt = 8,
    Msg_Error_Arena_TimeLimit = 9,
    Msg_Error_Arena_MaxFightCnt = 10,
    Msg_Error_Arena_RedisNotConnect = 11,
    Msg_Error_Arena_RedisLoadFail = 12,
    Msg_Error_Arena_LevelLimit = 13,
    Msg_Error_Arena_JoinSeasonTime = 14,
    Msg_Error_Arena_Refresh_Quickly = 15,
    Msg_Error_Arena_MatchIndexErr = 16,
    Msg_Error_Arena_LackItem = 17,
    Msg_Error_Arena_Low_Level = 18,
    Msg_Error_Arena_Config_Err = 19,
}
