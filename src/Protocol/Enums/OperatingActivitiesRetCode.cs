namespace Vantor.Net.Msg;

/// <summary>Results of the messages about limited-time events.</summary>
/// <remarks>
/// The local servers send only some of these codes. Real servers may send the others, too. The exact meaning of ConfigNotFind and
/// IdNotAdd isn't known.
/// </remarks>
public enum OperatingActivitiesRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_OA_None = 0,
    Msg_Error_OA_LoadDataError = 100,
    /// <summary>There is no event with this id.</summary>
    Msg_Error_OA_Id_Not_Exist = 101,
    /// <summary>The reward can't be claimed now. The local servers also send this code if it was already claimed.</summary>
    Msg_Error_OA_Invalid_Status = 102,
    Msg_Error_OA_Already_Got = 103,
    Msg_Error_OA_ConfigNotLoaded = 104,
    Msg_Error_OA_BagFull = 105,
    Msg_Error_OA_Type_Not_Exist = 106,
    Msg_Error_OA_Not_Start = 107,
    Msg_Error_OA_Ended = 108,
    Msg_Error_OA_ConfigNotFind = 109,
    Msg_Error_OA_IdNotAdd = 110,
    Msg_Error_OA_TypeConfigNotMatch = 111,
    Msg_Error_OA_InvalidParams = 112,
    Msg_Error_OA_DaysIndexTooLarge = 113,
    Msg_Error_OA_LackMoney = 114,
    Msg_Error_OA_LackItem = 115,
    Msg_Error_OA_NoAvalableTimes = 116,
    /// <summary>There is no trade or quest with this id.</summary>
    Msg_Error_OA_InvalidSlotId = 117,
}
