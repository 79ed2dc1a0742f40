namespace Vantor.Net.Msg;

/// <summary>Results of the treasure messages. The local servers send values of <see cref="MapRetCode"/> instead.</summary>
public enum TreasureRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Treasure_None = 0,
    Msg_Error_Treasure_LoadDataError = 100,
    Msg_Error_Treasure_Id_Not_Exist = 101,
    Msg_Error_Treasure_Invalid_Status = 102,
    Msg_Error_Treasure_Already_Open = 103,
    Msg_Error_Treasure_Config_Null = 104,
    Msg_Error_Treasure_Invalid_Type = 105,
    Msg_Error_Treasure_Times_Exhaust = 106,
}
