namespace Vantor.Net.Msg;

/// <summary>Results of a purchase in the mall.</summary>
public enum MallRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Mall_None = 0,
    /// <summary>The mall doesn't sell this.</summary>
    Msg_Error_Mall_Cfg_Err = 1,
    /// <summary>The player has no room for the items.</summary>
    Msg_Error_Mall_Storage_Full = 2,
    /// <summary>The player can't pay the price.</summary>
    Msg_Error_Mall_Lack_Cost = 3,
}
