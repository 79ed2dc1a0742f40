namespace Vantor.Net.Msg;

/// <summary>Results of the shop messages.</summary>
public enum ShopRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Shop_None = 0,
    Msg_Error_Shop_Invalid_Type = 100,
    /// <summary>The shop doesn't have this shelf. Shelves are for daily, weekly and monthly items.</summary>
    Msg_Error_Shop_Invalid_Menu = 101,
    Msg_Error_Shop_Invalid_Slot_Id = 102,
    Msg_Error_Shop_Sell_Out = 103,
    Msg_Error_Shop_Not_Enough_Res = 104,
    Msg_Error_Shop_Bag_Full = 105,
    Msg_Error_Shop_Invalid_Refresh_Type = 106,
    /// <summary>No free refresh of the items is left today.</summary>
    Msg_Error_Shop_Free_Use_Up = 107,
    /// <summary>No paid refresh of the items is left today.</summary>
    Msg_Error_Shop_Pay_Use_Up = 108,
    /// <summary>The server's tables don't contain this shop.</summary>
    Msg_Error_Shop_Config_Null = 109,
    Msg_Error_Shop_Invalid_Buy_Count = 110,
}
