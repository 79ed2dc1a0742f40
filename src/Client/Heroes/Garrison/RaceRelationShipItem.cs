using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>A row about one level of the bonus for heroes of the same race.</summary>
public sealed class RaceRelationShipItem : SkinPart
{
    private static readonly Color _reached = Color.Parse("#FADF12");

    private HeroRaceRelationCtrl Icon => Controls.Get("Btn_Synergy_Race").GetOrAddComponent<HeroRaceRelationCtrl>();

    /// <param name="type">The type of bonus: TeamRaces.SameRaceBonus or TeamRaces.ShadowBonus.</param>
    /// <param name="selected">The level that the team has reached; below 1 for none.</param>
    public void Show(byte type, int level, int selected)
    {
        var row = HeroInfoMgr.GetRaceRelationshipLevelInfo(type, level)!;
        Icon.Show(type, level, level == selected);
        Controls.Get<Label>("Text_Desc1").Text = Text(row.Desc1);
        ShowGain("Text_Desc2", row.Desc2, level == selected);
        ShowGain("Text_Desc3", row.Desc3, level == selected);
    }

    /// <summary>Shows the rule for heroes of the star race: they also count for the team's most frequent race.</summary>
    /// <param name="count">Number of heroes of the star race in the player's team; 0 for an opponent's team.</param>
    public void ShowRace5(int count)
    {
        const int starRaceIcon = 100;
        const int starHeroesHelpAllText = 20306;
        Icon.Show(starRaceIcon, count > 0);
        Controls.Get<Label>("Text_Desc1").Text = Text(starHeroesHelpAllText);
        Controls.Get("GO_Desc2").SetActive(false);
    }

    private void ShowGain(string control, int text, bool isReached)
    {
        var label = Controls.Get<Label>(control);
        label.Text = Text(text);
        label.Color = isReached ? _reached : Color.White;
    }
}
