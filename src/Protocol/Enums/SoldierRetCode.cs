namespace Vantor.Net.Msg;

/// <summary>Results of the soldier messages. The local servers send none of them, because soldiers can't be played yet.</summary>
public enum SoldierRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Soldier_None = 0,
    /// <summary>The soldier can't be stationed at this building.</summary>
    Msg_Error_Soldier_BaseInvalid = 1,
    Msg_Error_Soldier_SoldierInvalid = 2,
    Msg_Error_Soldier_Max_Level = 3,
    Msg_Error_Soldier_Item_Not_Enough = 4,
    Msg_Error_Soldier_Cost_Not_Enough = 5,
    Msg_Error_Soldier_Building_Level_Limit = 6,
    /// <summary>The soldier's upgrade can't be completed.</summary>
    Msg_Error_Soldier_Can_Not_Complete = 7,
    /// <summary>No more soldiers can be stationed at buildings.</summary>
    Msg_Error_Soldier_Bind_Limit = 8,
}
