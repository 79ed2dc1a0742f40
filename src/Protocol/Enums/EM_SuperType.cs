namespace Vantor.Net.Msg;

/// <summary>The kinds of items.</summary>
public enum EM_SuperType
{
    E_None = 0,
    E_Item = 1,
    E_Res = 2,
    E_Box = 3,
    E_Buff = 4,
    E_Quest = 5,
    E_Card = 6,
    E_CardShard = 7,
    E_Shard = 8,
    E_Activity = 9,
    E_Treasure = 10,
    E_Speedup = 11,
    E_BuildQueue = 12,
    E_Skin = 13,
    E_HeroSoulStone = 14,
    E_HangItem = 15,
    E_SellItem = 16,
    E_CardObjects = 17,
    E_ShowdownExtra = 18,
    E_HeroRunes = 19,
    E_GiftPack = 20,
    E_Equip = 21,
    E_EquipCurrency = 22,
    E_BuildCard = 23,
    E_PlunderArenaAward = 24,
    E_PlunderArenaAward_Shop = 25,
    E_Max = 26,
}
