namespace Vantor.UI.Main;

/// <summary>What a slot of the resource bar shows: the amount of a resource or an item. The default value leaves the slot empty.</summary>
/// <param name="ItemId">Id of the item; 0 for a resource.</param>
public readonly record struct Balance(ResourceType Type, int ItemId = 0)
{
    public static readonly Balance Gold = new(ResourceType.RT_Gold);
    public static readonly Balance Crystal = new(ResourceType.RT_Crystal);
    public static readonly Balance Gems = new(ResourceType.RT_Gem);

    /// <summary>The experience that heroes need for their levels.</summary>
    public static readonly Balance Exp = new(ResourceType.RT_Exp);

    /// <summary>The currency that opens slots of the resonance crystal.</summary>
    public static readonly Balance GreenStone = new(ResourceType.RT_GreenStone);
    public static readonly Balance ArenaCoins = new(ResourceType.RT_Arena);
    public static readonly Balance FriendshipPoints = new(ResourceType.RT_FriendshipPoint);

    /// <summary>Merit, which the player earns and spends in the guild. <see cref="GuildMoney"/> belongs to all members.</summary>
    public static readonly Balance GuildContribution = new(ResourceType.RT_GuildContribution);

    /// <summary>The guild's funds, which belong to all members.</summary>
    public static readonly Balance GuildMoney = new(ResourceType.RT_GuildMoney);

    public bool IsCardsOrFragments { get; private init; }

    /// <param name="id">Id of the item; 0 for nothing.</param>
    public static Balance Item(int id) => new(ResourceType.RT_None, id);

    /// <summary>Returns the balance of a building's cards or a hero's fragments.</summary>
    /// <param name="id">Id of the item; 0 for nothing.</param>
    public static Balance Cards(int id) => new(ResourceType.RT_None, id) { IsCardsOrFragments = id != 0 };
}
