using GuildWishMsg;

namespace Vantor.UI.Guild.Wish;

/// <summary>A hero fragment or building card that the player can wish for.</summary>
/// <param name="CardId">Item id of the fragment or card.</param>
/// <param name="CardQuality">Quality of the hero or the building.</param>
public sealed record WishCardInfo(int CardId, int CardQuality, FRAGMENT_TYPE CardType);
