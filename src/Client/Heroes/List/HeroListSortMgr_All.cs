using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.Sys.Item;

namespace Vantor.UI.Role;

/// <summary>Lists all heroes of the game, whether the player has them or not.</summary>
public sealed class HeroListSortMgr_All : HeroListSortMgr
{
    /// <summary>The entries; null if they have to be created anew.</summary>
    private List<SortHeroData>? HeroDataList;

    public override void Refresh() => HeroDataList = null;

    public override List<SortHeroData> GetHeroData()
    {
        HeroDataList ??= [.. Build()];
        SortHeroDataList(HeroDataList);
        return HeroDataList;
    }

    /// <summary>Creates the entries. Guest heroes are copies of other heroes, and are only listed while the player has them.</summary>
    private static IEnumerable<SortHeroData> Build()
    {
        var heroes = SchemeMgr.singleton.GetHeroInfoMgr();
        foreach (var row in heroes.GetHeroInfoListByType(HeroType.HT_ARMY) ?? []) // the heroes that players can have
        {
            var ownedHero = HeroSys.GetInstance().GetHeroDataByHeroId(row.Id);
            var isGuest = heroes.GetRealHeroId(row.Id) != 0;
            if (ownedHero != null || !isGuest)
            {
                var data = ownedHero ?? new HeroData { HeroId = row.Id, StatusId = StatusOf(row.Id) };
                yield return new() { aData = data, aInfo = heroes.GetHeroInfo(row.Id, Math.Max((ushort)1, data.Star))! };
            }
        }
    }

    private static sbyte StatusOf(int heroId)
    {
        var items = SchemeMgr.singleton.GetItemInfoMgr();
        var bag = ItemSys.GetInstance();
        if (items.GetHeroCard(heroId) is { } card && bag.GetItemCount(card.ItemId) > 0)
        {
            return HeroData.HeroItemInBag;
        }
        var fragment = items.GetHeroFragment(heroId);
        var held = fragment == null ? 0 : bag.GetItemCount(fragment.ItemId);
        return held switch
        {
            0 => HeroData.NothingCollected,
            _ when held < fragment!.Num => HeroData.SomeFragments,
            _ => HeroData.EnoughFragments,
        };
    }
}
