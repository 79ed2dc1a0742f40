using ItemMsg;
using Vantor.Sys.Hero;

namespace Vantor.UI.HeroCard;

/// <summary>A card that the player has drawn.</summary>
/// <param name="HeroId">Id of the drawn hero; below 1 if the card isn't a hero.</param>
/// <param name="IsNew">Whether the card brings a hero that the player didn't have. Cards of other heroes turn into fragments.</param>
public sealed record DrawnCard(ItemInfo Item, int Count, int HeroId, bool IsNew)
{
    /// <summary>Creates the cards of a draw, before the player has the new heroes. Of two cards with one hero, only the first is new.</summary>
    public static DrawnCard[] Of(IEnumerable<ITEM_INFO> drawn)
    {
        var items = SchemeMgr.singleton.GetItemInfoMgr();
        var drawnHeroes = new HashSet<int>();
        return
        [
            .. drawn.Select(card =>
            {
                var hero = items.GetHeroIdBytHeroCardId((int)card.ItemId);
                return new DrawnCard(items.GetItemInfo((int)card.ItemId)!, (int)card.Count, hero,
                    hero > 0 && drawnHeroes.Add(hero) && HeroSys.GetInstance().GetHeroDataByHeroId(hero) == null);
            }),
        ];
    }
}
