using ItemMsg;
using Vantor.Sys.Hero;

namespace Vantor.UI.HeroCard;

/// <summary>One card of a draw.</summary>
/// <param name="HeroId">Below 1 when it is no hero.</param>
/// <param name="IsNew">The player doesn't have the hero yet. Cards of those whom he has become fragments.</param>
public sealed record DrawnCard(ItemInfo Item, int Count, int HeroId, bool IsNew)
{
    /// <summary>To be asked before the new heroes arrive. Of two cards of one hero, only the first is new.</summary>
    public static DrawnCard[] Of(IEnumerable<ITEM_INFO> drawn)
    {
        var items = SchemeMgr.singleton.GetItemInfoMgr();
        var met = new HashSet<int>();
        return
        [
            .. drawn.Select(card =>
            {
                var hero = items.GetHeroIdBytHeroCardId((int)card.ItemId);
                return new DrawnCard(items.GetItemInfo((int)card.ItemId)!, (int)card.Count, hero,
                    hero > 0 && met.Add(hero) && HeroSys.GetInstance().GetHeroDataByHeroId(hero) == null);
            }),
        ];
    }
}
