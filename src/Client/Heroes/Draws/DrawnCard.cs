using ItemMsg;
using Vantor.Sys.Hero;

namespace Vantor.UI.HeroCard;

/// <summary>A card that the player has drawn.</summary>
/// <param name="HeroId">Id of the drawn hero; below 1 if the card isn't a hero.</param>
/// <param name="IsNew">Whether the card brings a hero that the player didn't have.</param>
public sealed record DrawnCard(ItemInfo Item, int Count, int HeroId, bool IsNew)
{
    /// <summary>Creates the cards of a draw. Must be called before <see cref="HeroSys"/> adds the new heroes, so that they count as new.</summary>
    public static DrawnCard[] Of(IEnumerable<ITEM_INFO> drawn)
    {
        var items = SchemeMgr.singleton.GetItemInfoMgr();
        var drawnHeroes = new HashSet<int>();
        return
        [
            .. drawn.Select(card =>
            {
                var heroId = items.GetHeroIdBytHeroCardId((int)card.ItemId);
                return new DrawnCard(items.GetItemInfo((int)card.ItemId)!, (int)card.Count, heroId,
                    heroId > 0 && drawnHeroes.Add(heroId) && HeroSys.GetInstance().GetHeroDataByHeroId(heroId) == null);
            }),
        ];
    }
}
