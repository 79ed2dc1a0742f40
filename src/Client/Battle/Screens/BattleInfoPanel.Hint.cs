using System.Collections;
using Vantor.UI.Guide;

namespace Vantor.UI.Battle;

/// <content>What nobody guesses about energy, the robin says once: when there is enough for a hero, and nobody left to send.</content>
public sealed partial class BattleInfoPanel
{
    private bool _hasHinted;

    private void HintAtReturn()
    {
        const int forOne = 100;
        const string known = "KnowsEnergyBringsBack";
        if (_hasHinted || compData.Kind.IsGuided || SummonEnergy.Value < forOne || garrisonHeroDatas.Count == 0 // who watches sends nobody
            || garrisonHeroDatas.Exists(static hero => hero.eStatus.Value is not (HeroCardStatus.E_Status.BattleIn or HeroCardStatus.E_Status.Die)))
        {
            return;
        }
        _hasHinted = true;
        if (!UserDataManager.GetInstance().GetBool(known))
        {
            UserDataManager.GetInstance().SetBool(known, true);
            StartRoutine(ShowHint());
        }
    }

    private IEnumerator ShowHint()
    {
        const float seconds = 8;
        var hint = Controls.Get("GO_Hint");
        hint.AddComponent<GuideTip>();
        hint.SetActive(true);
        yield return Wait.Seconds(seconds);
        hint.SetActive(false);
    }
}
