using GuildWishMsg;

namespace Vantor.UI.Guild.Wish;

/// <summary>Something that the player can wish for.</summary>
/// <param name="CardId">The item: a hero's or a building's fragment.</param>
/// <param name="CardQuality">That of the hero or the building.</param>
public sealed record WishCardInfo(int CardId, int CardQuality, FRAGMENT_TYPE CardType);
