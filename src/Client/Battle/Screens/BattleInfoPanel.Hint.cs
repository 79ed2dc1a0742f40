using System.Collections;
using Vantor.UI.Guide;

namespace Vantor.UI.Battle;

/// <content>
/// What nobody guesses, the robin says once: that a touched hero waits for a place, and what energy is for when there is enough for one, and
/// nobody left to send.
/// </content>
public sealed partial class BattleInfoPanel
{
    private bool _hasHinted;
    private Routine? _hint;

    /// <summary>Not to who has sent somebody already.</summary>
    internal void HintAtPlace()
    {
        const int touchGround = 698603;
        if (!garrisonHeroDatas.Exists(static hero => hero.eStatus.Value is HeroCardStatus.E_Status.BattleIn or HeroCardStatus.E_Status.Die))
        {
            SayOnce("KnowsHeroesNeedPlace", touchGround);
        }
    }

    private void HintAtReturn()
    {
        const int forOne = 100;
        const int fallen = 698600;
        if (_hasHinted || SummonEnergy.Value < forOne || garrisonHeroDatas.Count == 0 // who watches sends nobody
            || garrisonHeroDatas.Exists(static hero => hero.eStatus.Value is not (HeroCardStatus.E_Status.BattleIn or HeroCardStatus.E_Status.Die)))
        {
            return;
        }
        _hasHinted = true;
        SayOnce("KnowsEnergyBringsBack", fallen);
    }

    private void SayOnce(string known, int text)
    {
        if (!compData.Kind.IsGuided && !UserDataManager.GetInstance().GetBool(known))
        {
            UserDataManager.GetInstance().SetBool(known, true);
            _hint?.Stop(); // its end would hide the new one, too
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
