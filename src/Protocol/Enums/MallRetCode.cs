namespace Vantor.Net.Msg;

/// <summary>Results of a purchase in the mall.</summary>
public enum MallRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Mall_None = 0,
    Msg_Error_Mall_Cfg_Err = 1,
    Msg_Error_Mall_Storage_Full = 2,
    Msg_Error_Mall_Lack_Cost = 3,
}
