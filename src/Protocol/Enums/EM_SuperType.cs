namespace Vantor.Net.Msg;

/// <summary>The kinds of items. The code doesn't use the members without a comment.</summary>
public enum EM_SuperType
{
    /// <summary>No item.</summary>
    E_None = 0,
    E_Item = 1,
    /// <summary>Brings a fixed amount of a resource.</summary>
    E_Res = 2,
    /// <summary>A box with random items, which can require a player level.</summary>
    E_Box = 3,
    E_Buff = 4,
    E_Quest = 5,
    /// <summary>Brings a hero, or fragments if the player has this hero already.</summary>
    E_Card = 6,
    /// <summary>A fragment of a hero. Enough of them bring the hero, and later more stars.</summary>
    E_CardShard = 7,
    /// <summary>A star shard. Can be exchanged for a fragment of any hero of certain qualities.</summary>
    E_Shard = 8,
    E_Activity = 9,
    /// <summary>A treasure map.</summary>
    E_Treasure = 10,
    /// <summary>Shortens the work on a building.</summary>
    E_Speedup = 11,
    /// <summary>Adds a builder for some days.</summary>
    E_BuildQueue = 12,
    E_Skin = 13,
    /// <summary>An echo stone. Several of them bring the card of a random hero.</summary>
    E_HeroSoulStone = 14,
    /// <summary>Brings as much of a resource as the island produces in some hours.</summary>
    E_HangItem = 15,
    /// <summary>Can only be sold.</summary>
    E_SellItem = 16,
    /// <summary>Pays for a card draw.</summary>
    E_CardObjects = 17,
    /// <summary>Despite the name, takes the player's island to a certain place on the world map.</summary>
    E_ShowdownExtra = 18,
    /// <summary>Unlocks a hero's rune.</summary>
    E_HeroRunes = 19,
    /// <summary>A box from which the player chooses one item.</summary>
    E_GiftPack = 20,
    /// <summary>A piece of equipment for heroes.</summary>
    E_Equip = 21,
    /// <summary>Makes equipment stronger.</summary>
    E_EquipCurrency = 22,
    /// <summary>Unlocks a kind of building, and pays for its upgrades.</summary>
    E_BuildCard = 23,
    /// <summary>A box won in a raid or in the Peak Arena. It takes a while to open.</summary>
    E_PlunderArenaAward = 24,
    /// <summary>A box that opens at once.</summary>
    E_PlunderArenaAward_Shop = 25,
    E_Max = 26,
}
