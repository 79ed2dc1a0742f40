using Vantor.Sys.Hero;
using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>The tip that shows what a hero has gained by taking a slot in the resonance crystal.</summary>
public sealed class HeroSyncResultPanel : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.HeroSynchronization.Prefab.HeroSyncResultPanel_prefab;

    public void Show(int heroId)
    {
        const int sharesLevelText = 505004;
        if (HeroSys.GetInstance().GetHeroDataByHeroId(heroId) is not { } hero)
        {
            return;
        }
        var levelLabel = GameStringMgr.GetInstance().GetLv();
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroId)!;
        // RawLevel and RawBreakLv are the hero's own values, without the crystal.
        var before = hero.Clone();
        before.Level = hero.RawLevel;
        before.BreakLv = hero.RawBreakLv;
        Controls.Get<Label>("Text_Comment").Text = Text(sharesLevelText, $"<color={HeroSyncItem.LevelColor}>{Text(info.NameId)}</color>");
        Controls.Get<Label>("Text_Level1").Text = $"{levelLabel}{hero.RawLevel}";
        Controls.Get<Label>("Text_Level2").Text = $"{levelLabel}{HeroSyncSys.GetInstance().GetSyncLevel()}";
        Controls.Get("HeroSynItem").GetOrAddComponent<HeroSyncItem>().ShowByHeroData(itemId: 0, hero, hero.RawLevel);
        HeroAttributeShow.ShowHeroAttribute(Controls, new HeroAttribute(hero), new HeroAttribute(before));
    }
}
