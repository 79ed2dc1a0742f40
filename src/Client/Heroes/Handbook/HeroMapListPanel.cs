using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>All heroes of the handbook, a column a race, and what each has brought it.</summary>
public sealed class HeroMapListPanel : UIBase_Info
{
    private const int _races = 6;

    private static HeroMapMgr Pages => SchemeMgr.singleton.GetHeroMapMgr();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapListPanel_prefab;

    public override bool NeedShowPanelBase() => true;

    public override void OnCreate()
    {
        CloseWith("Btn_Close2");
        for (var race = 1; race <= _races; race++)
        {
            var column = Add(ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapList_prefab, Controls.Get("Content")).Controls();
            column.Get<Label>("Text_Name").Text = GetRaceText(race);
            column.Get<Image>("Image_Race").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(race);
            foreach (var hero in HeroMapPanel.HeroesOf(race).OrderByDescending(ExperienceOf).ThenByDescending(static hero => HeroSys.GetInstance().GetHeroDataByHeroId(hero)?.Level))
            {
                Show(Add(ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapListItem_prefab, column.Get("GO_List")), hero);
            }
        }
    }

    private static SceneObject Add(AssetInfo skin, SceneObject place) => ResourcesManager.Instance.Instantiate(skin, place.Transform, false)!;

    private static int ExperienceOf(int hero) => Enumerable.Range(1, Math.Max(0, HeroMapSys.GetInstance().GetHeroMapLevel(hero)))
        .Sum(level => Pages.GetHeroMapLevelInfo(hero, level)?.MapNum ?? 0);

    private void Show(SceneObject cell, int heroId)
    {
        var controls = cell.Controls();
        var experience = ExperienceOf(heroId);
        var hero = HeroSys.GetInstance().GetHeroDataByHeroId(heroId) ?? new HeroData { HeroId = heroId, StatusId = HeroData.NothingCollected };
        controls.Get<Image>("Image_Back").Sprite = Theme.Current!.FindShape("card", $"q{SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroId)!.Quality}");
        controls.Get<Image>("Image_Hero").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Middle(heroId);
        controls.Get<Image>("Image_Back").SetGrey(experience == 0);
        controls.Get<Image>("Image_Hero").SetGrey(experience == 0);
        controls.Get("Btn_HeroStar").SetActive(hero.IsOwned);
        controls.Get("Btn_HeroStar").GetOrAddComponent<HeroStarCtrl>().Show(hero.Star);
        controls.Get<Label>("Text_Exp").Text = experience.ToString();
        cell.GetComponent<Button>()!.Clicked.Add(() =>
        {
            Close();
            UIMgr.instance.OpenPanel<HeroShowPanel>().ShowHero(hero);
        });
    }
}
