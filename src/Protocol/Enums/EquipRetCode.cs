namespace Vantor.Net.Msg;

/// <summary>Results of the equipment messages. Not used yet, because equipment can't be played.</summary>
public enum EquipRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Equip_None = 0,
    Msg_Error_Equip_LoadDataError = 100,
    Msg_Error_Equip_HeroNotExist = 101,
    Msg_Error_Equip_SlotNotMatch = 102,
    Msg_Error_Equip_EquipNotExist = 103,
    Msg_Error_Equip_InvalidSlot = 104,
    Msg_Error_Equip_ConfigNull = 105,
    Msg_Error_Equip_AddError = 106,
    Msg_Error_Equip_AmountError = 107,
    Msg_Error_Equip_NotWear = 108,
    Msg_Error_Equip_NotUpdate = 109,
    Msg_Error_Equip_GlobalConfigError = 110,
    Msg_Error_Equip_MaxLevel = 111,
    Msg_Error_Equip_EquipNotEnough = 112,
    Msg_Error_Equip_ItemsNotEnough = 113,
    Msg_Error_Equip_ResNotEnough = 114,
    Msg_Error_Equip_SelectedEquipEmpty = 115,
    Msg_Error_Equip_SelectedEquipOnHero = 116,
    Msg_Error_Equip_ItemConfigError = 117,
}
