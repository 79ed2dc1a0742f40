using Vantor.Battle.Components;
using Vantor.UI.Scroller;
using Vantor.UI.Scroller.Selection;

namespace Vantor.UI.Arena.Showdown;

/// <content>The part with the list of the player's heroes, and with the tabs that filter it by race.</content>
public sealed partial class ArenaMatchPanel
{
    private const int _raceCount = 6;

    /// <summary>The data of all cards, one for each of the player's heroes.</summary>
    private readonly List<ArenaHeroData> totalHeroDatas = [];

    /// <summary>The heroes of the selected race, by level and quality, highest first.</summary>
    private List<ArenaHeroData> showHeroDatas = [];

    private ScrollerController<ArenaHeroItem> heroController = null!;

    /// <summary>The tabs: the first for all races, then one for each race.</summary>
    private readonly List<RaceData> totalRaceDatas = [.. Enumerable.Range(0, _raceCount + 1).Select(static race => new RaceData(race))];

    private SelectionScrollerController<RaceData, RaceItem> raceController = null!;

    private static IEnumerable<Hero> HeroesOf(RoleData role) => role.Armies.Values
        .Where(static army => army.eEntity == E_Entity.Hero && army.UnitDatas.Count > 0)
        .Select(static army =>
        {
            var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(army.configId);
            return new Hero(army.ArmyId, army.Level, army.Star, army.configId, info?.Race ?? 0, info?.Quality ?? 0, army.bTimeLimited, army.UnitDatas);
        });

    private void FindHeroes()
    {
        if (compData!.TryGetRoleData(compData.ownerUID) is { } own)
        {
            // The player can have a hero twice: for a few days as a guest, and permanently. Only one of these two heroes can take part.
            totalHeroDatas.AddRange(HeroesOf(own).Select(static (hero, index) => new ArenaHeroData(hero, SchemeMgr.singleton.GetHeroInfoMgr().GetSameHero(hero.configId), index)));
        }
    }

    private void CreateLists()
    {
        var list = Controls.Get<ScrollView>("SV_ArenaHero");
        UIMgr.CreateScroller(out heroController, new ScrollerSetting(IsHorizontal: true, Spacing: 10), list, Controls.Get("Item_Hero"));
        heroController.GetNumberOfCellsFunc = () => showHeroDatas.Count;
        heroController.FillCell = (card, index) =>
        {
            card.Owner.Name = $"ArenaHero_{index}";
            card.SetData(showHeroDatas[index], list, SelectDragged);
        };

        var tabs = Controls.Get("tab_Race");
        UIMgr.CreateSelectionScroller(out raceController, new ScrollerSetting(IsHorizontal: true, Spacing: 8), Controls.Get<ScrollView>("SV_RaceList"), Controls.Get("btn_RaceItem"), () => totalRaceDatas);
        raceController.SetCanSelection(true);
        raceController.FillCell = (tab, index) =>
        {
            tab.Owner.Name = $"Btn_RaceItem_{index}";
            tab.SetData(totalRaceDatas[index]);
        };
        raceController.ReloadData();
        raceController.Select(0);
        tabs.SetActive(false);
        Controls.OnClick("btn_RaceSwitch", () => tabs.SetActive(!tabs.ActiveSelf));
    }

    /// <summary>Lists the heroes of a race. Called when the player selects its tab.</summary>
    /// <param name="race">Id of the race; 0 for all.</param>
    private void ShowRace(int race)
    {
        showHeroDatas = Sort_DataList(totalHeroDatas.Where(card => race == 0 || card.heroInfo.race == race));
        Controls.Get<Image>("Image_Race").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceMemuIcon(race, isSelected: false);
        heroController.ReloadData(keepsPosition: false);
    }

    private static List<ArenaHeroData> Sort_DataList(IEnumerable<ArenaHeroData> cards) =>
        [.. cards.OrderByDescending(static card => card.heroInfo.level).ThenByDescending(static card => card.heroInfo.quality)];
}
