namespace Vantor.Net.Msg;

/// <summary>Results of the messages about rankings and their rewards.</summary>
/// <remarks>
/// The local servers send only some of these codes. Real servers may send the others, too. The exact meaning of OptionsUninit,
/// No_Cache, Invalid_Request_Order, Has_Finish and Invalid_Status isn't known.
/// </remarks>
public enum RankRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Rank_None = 0,
    Msg_Error_Rank_Invalid_Params = 100,
    Msg_Error_Rank_Invalid_Lang = 101,
    Msg_Error_Rank_OptionsUninit = 102,
    Msg_Error_Rank_Rewards_NotExist = 103,
    Msg_Error_Rank_Rewards_NotAvailable = 104,
    Msg_Error_Rank_Rewards_HasGot = 105,
    Msg_Error_Rank_BAG_FULL = 106,
    Msg_Error_Rank_No_Cache = 107,
    Msg_Error_Invalid_Request_Order = 108,
    Msg_Error_Has_Finish = 109,
    Msg_Error_Rank_LoadDataError = 110,
    Msg_Error_Invalid_Status = 111,
}
