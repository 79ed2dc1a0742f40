namespace Vantor.Net.Msg;

/// <summary>Results of the item messages.</summary>
public enum ItemRetCode
{
    Msg_Error_Item_None = 0,
    Msg_Error_No_Item = 1,
    Msg_Error_Count_Not_Enough = 2,
    Msg_Error_Arg_Error = 3,
    Msg_Error_Item_Full = 4,
    Msg_Error_Item_Not_Use = 5,
    Msg_Error_Hero_Already_Exist = 6,
    Msg_Error_Item = 7,
    Msg_Error_Time = 8,
    Msg_Error_Treasure_Already_Exist = 9,
    Msg_Error_Can_Use_One = 10,
    Msg_Error_In_Combat = 11,
    Msg_Error_Not_Treasure = 12,
}
