namespace Vantor.Net.Msg;

/// <summary>Results of the item messages. Codes without a comment are never sent by the local servers, and only their names are known.</summary>
public enum ItemRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Item_None = 0,
    /// <summary>The player has too few of the item.</summary>
    Msg_Error_No_Item = 1,
    /// <summary>The requested number of items is 0, or higher than one request allows (<c>GlobalInfo.ItemMax</c>).</summary>
    Msg_Error_Count_Not_Enough = 2,
    /// <summary>The player's level is too low for the box, or the fragment can't be exchanged for the requested one.</summary>
    Msg_Error_Arg_Error = 3,
    Msg_Error_Item_Full = 4,
    /// <summary>The item can't be used in this way.</summary>
    Msg_Error_Item_Not_Use = 5,
    /// <summary>The player already has the hero to whom the fragments belong.</summary>
    Msg_Error_Hero_Already_Exist = 6,
    Msg_Error_Item = 7,
    Msg_Error_Time = 8,
    Msg_Error_Treasure_Already_Exist = 9,
    Msg_Error_Can_Use_One = 10,
    Msg_Error_In_Combat = 11,
    Msg_Error_Not_Treasure = 12,
}
