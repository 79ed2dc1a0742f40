using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>The tip with all levels of the bonus that a team gets for heroes of the same race.</summary>
public sealed class RaceRelationShipTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.Garrision.Prefab.RaceRelationShipTip_prefab;

    /// <summary>Shows the race bonus of the heroes who guard the player's island.</summary>
    public void ShowSelf() => Show(
        reachedLevel: HeroSys.GetInstance().GetRelationId(TeamRaces.SameRaceBonus), starHeroes: HeroSys.GetInstance().GerBindCount(TeamRaces.StarRace));

    /// <param name="reachedLevel">The level that the team has reached; below 1 for none.</param>
    /// <param name="starHeroes">Number of heroes of the star race in the player's team; 0 for an opponent's team.</param>
    public void Show(int reachedLevel, int starHeroes)
    {
        foreach (var level in HeroInfoMgr.GetRaceRelationshipInfo(TeamRaces.SameRaceBonus)?.LevelList ?? [])
        {
            AddRow().Show(TeamRaces.SameRaceBonus, level.Level, reachedLevel);
        }
        AddRow().ShowRace5(starHeroes); // race 5 is the star race. Its heroes count as members of the team's most frequent race
        UITools.GetInstance().RefreshContentSizeFitter(SkinObject);
    }

    private RaceRelationShipItem AddRow()
    {
        var skin = ABResourcesFolder.GetInstance().UI.Role.Garrision.Prefab.RaceRelationShipItem_prefab;
        return ResourcesManager.Instance.Instantiate(skin, Controls.Get("Content").Transform)!.AddComponent<RaceRelationShipItem>();
    }
}
