using GuildWishMsg;

namespace Vantor.UI.Guild.Wish;

/// <summary>Something that the player can wish for.</summary>
/// <param name="CardId">The item: a hero's or a building's fragment.</param>
/// <param name="Id">The hero or the building.</param>
public sealed record WishCardInfo(int CardId, FRAGMENT_TYPE CardType, int Id);
