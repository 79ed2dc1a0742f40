namespace Vantor.Net.Msg;

/// <summary>
/// Results of the messages about the event centre, gifts, cards and passes. Limited-time events use
/// <see cref="OperatingActivitiesRetCode"/> instead.
/// </summary>
/// <remarks>The local servers send only some of these codes. Real servers may send the others, too.</remarks>
public enum ActivityRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Activity_None = 0,
    Msg_Error_Activity_Invalid_Config = 100,
    Msg_Error_Activity_Invalid_Type = 101,
    Msg_Error_Activity_Invalid_Id = 102,
    /// <summary>This can't be done now, for example because the reward isn't available yet or was already claimed.</summary>
    Msg_Error_Activity_Invalid_Status = 103,
    Msg_Error_Activity_BAG_FULL = 104,
    /// <summary>The reward is for the first top-up, which the player hasn't made yet.</summary>
    Msg_Error_Activity_Get_Award_After_Recharge = 105,
    /// <summary>The player has already claimed all rewards for the first top-up.</summary>
    Msg_Error_Activity_Already_Get_Recharge_Award = 106,
    Msg_Error_Activity_Gift_Unknown_Err = 107,
    /// <summary>The gift is sold for money instead of gems, or the mall isn't open to the player yet.</summary>
    Msg_Error_Activity_Gift_Not_Activate = 108,
    /// <summary>There is no such gift.</summary>
    Msg_Error_Activity_Gift_Config_Err = 109,
    /// <summary>The gift can't be bought at this time.</summary>
    Msg_Error_Activity_Gift_Time_Limit = 110,
    /// <summary>The player has bought this gift as often as possible for now.</summary>
    Msg_Error_Activity_Gift_Buy_Limit = 111,
    Msg_Error_Activity_Gift_Reward_Config_Err = 112,
    Msg_Error_Activity_Gift_Lack_Gem = 113,
    Msg_Error_Activity_LoadDataError = 114,
    /// <summary>The player has no weekly or monthly card of this kind.</summary>
    Msg_Error_Activity_Card_Inactive = 115,
    /// <summary>The player has already claimed today's reward of the weekly or monthly card.</summary>
    Msg_Error_Activity_Card_AlreadyGet = 116,
    /// <summary>The weekly or monthly card has expired.</summary>
    Msg_Error_Activity_Card_Expire = 117,
    Msg_Error_Activity_AlreadyGet = 118,
    /// <summary>The player already has this pass, or this fund, which pays gems back every day.</summary>
    Msg_Error_Activity_Pass_Duplicate = 119,
    Msg_Error_Activity_Lack_Money = 120,
    /// <summary>It is too early for this reward.</summary>
    Msg_Error_Activity_Time_limit = 121,
    /// <summary>It is too late for this event or fund.</summary>
    Msg_Error_Activity_Expire = 122,
    Msg_Error_Activity_Lack_Item = 123,
    /// <summary>The gift is for players of another raid tier.</summary>
    Msg_Error_Activity_Gift_Arena_Lv_Limit = 124,
}
