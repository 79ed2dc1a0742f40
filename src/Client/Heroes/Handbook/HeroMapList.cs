using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>A column with the heroes of a race: first those with a page in the handbook, then the others.</summary>
public sealed class HeroMapList : SkinPart
{
    /// <summary>Raised when the player opens a hero's screen. The panel with the columns then closes.</summary>
    public event Action? CloseEvent;

    public void Show(int race)
    {
        Controls.Get<Label>("Text_Name").Text = GetRaceText(race);
        Controls.Get<Image>("Image_Race").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(race);
        var inBook = HeroMapSys.GetInstance().GetHeroDataListByRace(race)
            .OrderByDescending(static hero => SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapLevelInfo(hero.HeroId, hero.MapLevel)?.MapNum)
            .ThenByDescending(static hero => hero.Level)
            .ThenByDescending(static hero => SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)?.Quality)
            .Select(static hero => hero.HeroId).ToList();
        foreach (var hero in inBook.Union(HeroMapPanel.HeroesOf(race)))
        {
            AddHero(hero);
        }
    }

    private void AddHero(int hero)
    {
        var skin = ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapListItem_prefab;
        var item = ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_List").Transform)!.AddComponent<HeroMapListItem>();
        item.CloseEvent += () => CloseEvent?.Invoke();
        item.Show(hero, HeroSys.GetInstance().GetHeroDataByHeroId(hero)?.Star ?? 0);
    }
}
