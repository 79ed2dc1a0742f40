namespace Vantor.Net.Msg;

/// <summary>Results of requests for the publisher's notices, and for the gifts in them.</summary>
/// <remarks>
/// The local servers send only some of these codes. Real servers may send the others, too. What exactly Invalid_Status and Type_Not_Exist
/// mean isn't known.
/// </remarks>
public enum NoticeRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Notice_None = 0,
    Msg_Error_Notice_LoadDataError = 100,
    Msg_Error_Notice_Id_Not_Exist = 101,
    Msg_Error_Notice_Invalid_Status = 102,
    Msg_Error_Notice_Already_Got = 103,
    Msg_Error_Notice_ConfigNotLoaded = 104,
    Msg_Error_Notice_BagFull = 105,
    Msg_Error_Notice_Type_Not_Exist = 106,
    Msg_Error_Notice_Not_Start = 107,
    Msg_Error_Notice_Ended = 108,
}
