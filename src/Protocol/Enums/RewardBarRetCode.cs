namespace Vantor.Net.Msg;

/// <summary>Results of the messages about the arenas' reward boxes.</summary>
public enum RewardBarRetCode
{
    Msg_Error_RewardBar_None = 0,
    Msg_Error_RewardBar_LoadDataError = 100,
    Msg_Error_RewardBar_InvaildSlots = 101,
    Msg_Error_RewardBar_InvaildStatus = 102,
    Msg_Error_RewardBar_ResNotEnough = 103,
    Msg_Error_RewardBar_InvalidMode = 104,
    Msg_Error_RewardBar_ConfigNull = 105,
    Msg_Error_RewardBar_QueueFull = 106,
    Msg_Error_RewardBar_InvalidExchangeRate = 107,
    Msg_Error_RewardBar_TimesLimit = 108,
    Msg_Error_RewardBar_InCooldown = 109,
    Msg_Error_RewardBar_FreeNotOpen = 110,
}
