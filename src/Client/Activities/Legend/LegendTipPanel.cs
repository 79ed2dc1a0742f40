using System.Globalization;
using Vantor.Sys.Hero;

namespace Vantor.UI.Activity;

/// <summary>A tip in the legends event. Lists the heroes who may offer to join the player, with their probabilities.</summary>
public sealed class LegendTipPanel : UIBase_Tips
{
    /// <summary>The heroes with their weights in the draw, and the bonus weights for heroes of the chosen race.</summary>
    private readonly List<(HeroBaseInfo Hero, int Weight, int Bonus)> _heroes = [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.DiamondLegend.Prefab.LegendTipPanel_prefab;

    public override void OnCreate() => Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += ContentOnItemShow;

    /// <param name="race">Number of the race that the player has chosen to visit, from 1.</param>
    public void InitContent(int race)
    {
        foreach (var legend in SchemeMgr.singleton.GetActivityInfoMgr().GetDiamondLegendActivity()._DiamondLegendInfoList.Values.OrderByDescending(static legend => legend.Value1))
        {
            if (SchemeMgr.singleton.GetHeroInfoMgr().EnsureHero(legend.HeroId, out var hero))
            {
                // DiamondLegendDragon is the bonus for the star race, DiamondLegend that for all others.
                var bonus = race == TeamRaces.StarRace ? GlobalInfo.DiamondLegendDragon : GlobalInfo.DiamondLegend;
                _heroes.Add((hero, legend.Value1, hero.Race == race ? bonus : 0));
            }
        }
        Controls.Get<InfiniteScrollView2>("Content").Init(_heroes.Count, ABResourcesFolder.GetInstance().UI.Activity.DiamondLegend.Prefab.LegendTip_HeroItem_prefab.LoadTemplate());
    }

    private void ContentOnItemShow(SceneObject cell, int index)
    {
        var (hero, weight, bonus) = _heroes[index];
        var onePercent = _heroes.Sum(static entry => entry.Weight + entry.Bonus) / 100f;
        var bonusText = bonus == 0 ? "" : $" <color=#8BDE62>(+{FormatPercent(bonus / onePercent)})</color>";
        cell.GetOrAddComponent<LegendTip_HeroItem>().InitItem(hero, FormatPercent((weight + bonus) / onePercent) + bonusText);
    }

    private static string FormatPercent(float percent) => percent.ToString("0.0", CultureInfo.InvariantCulture) + "%";
}
