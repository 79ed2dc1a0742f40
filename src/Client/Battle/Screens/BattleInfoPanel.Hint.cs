using System.Collections;
using Vantor.UI.Guide;

namespace Vantor.UI.Battle;

/// <content>
/// The part for two hints that are each shown only once. The first says that a selected hero needs a place to land. The second says that fallen heroes
/// return; it appears when the player has energy, but no hero left to send.
/// </content>
public sealed partial class BattleInfoPanel
{
    private bool _hasHintedAtFallenHeroes;
    private Routine? _hint;

    /// <summary>Explains that a selected hero needs a place to land, unless the player has already sent a hero.</summary>
    internal void HintAtLanding()
    {
        const int touchGroundText = 698603;
        if (!garrisonHeroDatas.Exists(static hero => hero.eStatus.Value is HeroCardStatus.E_Status.BattleIn or HeroCardStatus.E_Status.Die))
        {
            ShowHintOnce("KnowsHeroesNeedPlace", touchGroundText);
        }
    }

    private void HintAtFallenHeroes()
    {
        const int heroPrice = 100; // in energy
        const int fallenHeroesText = 698600;
        if (_hasHintedAtFallenHeroes || SummonEnergy.Value < heroPrice || garrisonHeroDatas.Count == 0 // a replay has no heroes to send
            || garrisonHeroDatas.Exists(static hero => hero.eStatus.Value is not (HeroCardStatus.E_Status.BattleIn or HeroCardStatus.E_Status.Die)))
        {
            return;
        }
        _hasHintedAtFallenHeroes = true;
        ShowHintOnce("KnowsEnergyBringsBack", fallenHeroesText);
    }

    private void ShowHintOnce(string setting, int text)
    {
        if (!compData.Kind.IsGuided && !UserDataManager.GetInstance().GetBool(setting))
        {
            UserDataManager.GetInstance().SetBool(setting, true);
            _hint?.Stop(); // otherwise its end would hide the new hint
            _hint = StartRoutine(ShowHint(text));
        }
    }

    private IEnumerator ShowHint(int text)
    {
        const float seconds = 8;
        var hint = Controls.Get("GO_Hint");
        hint.GetOrAddComponent<GuideTip>();
        Controls.Get<Label>("Text_Hint").Text = Text(text);
        hint.SetActive(true);
        yield return Wait.Seconds(seconds);
        hint.SetActive(false);
    }
}
