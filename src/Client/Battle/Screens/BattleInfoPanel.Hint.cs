using System.Collections;
using Vantor.UI.Guide;

namespace Vantor.UI.Battle;

/// <content>
/// The part for two hints that are each shown only once. The first says that a selected hero needs a place to land. The second says that fallen heroes
/// return; it appears when the player has energy, but no hero left to send.
/// </content>
public sealed partial class BattleInfoPanel
{
    private bool _hasShownFallenHeroesHint;
    private Routine? _hint;

    /// <summary>Explains that a selected hero needs a place to land, unless the player has already sent a hero.</summary>
    internal void ShowLandingHint()
    {
        const int touchGroundText = 698603;
        if (!HasSentHero())
        {
            ShowHintOnce(wasShownSetting: "KnowsHeroesNeedPlace", touchGroundText, HasSentHero);
        }
    }

    private bool HasSentHero() => garrisonHeroDatas.Exists(static hero => hero.eStatus.Value is HeroCardStatus.E_Status.BattleIn or HeroCardStatus.E_Status.Die);

    private void ShowFallenHeroesHint()
    {
        const int enoughEnergy = 100; // the price of a hero of quality 2
        const int fallenHeroesText = 698600;
        if (_hasShownFallenHeroesHint || SummonEnergy.Value < enoughEnergy || garrisonHeroDatas.Count == 0 // a replay has no heroes to send
            || garrisonHeroDatas.Exists(static hero => hero.eStatus.Value is not (HeroCardStatus.E_Status.BattleIn or HeroCardStatus.E_Status.Die)))
        {
            return;
        }
        _hasShownFallenHeroesHint = true;
        ShowHintOnce(wasShownSetting: "KnowsEnergyBringsBack", fallenHeroesText, static () => false);
    }

    /// <param name="wasShownSetting">Name of the setting that stores whether the hint was shown.</param>
    private void ShowHintOnce(string wasShownSetting, int text, Func<bool> isFollowed)
    {
        if (!compData.Kind.IsGuided && !UserDataManager.GetInstance().GetBool(wasShownSetting))
        {
            UserDataManager.GetInstance().SetBool(wasShownSetting, true);
            _hint?.Stop(); // an earlier hint would hide the new one too early
            _hint = StartRoutine(ShowHint(text, isFollowed));
        }
    }

    /// <summary>Shows a hint for some seconds, or until the player has followed it.</summary>
    private IEnumerator ShowHint(int text, Func<bool> isFollowed)
    {
        const float seconds = 8;
        var hint = Controls.Get("GO_Hint");
        hint.GetOrAddComponent<GuideTip>(); // adds the tutorial's bird
        Controls.Get<Label>("Text_Hint").Text = Text(text);
        hint.SetActive(true);
        var end = Time.Now + seconds;
        yield return Wait.Until(() => Time.Now >= end || isFollowed());
        hint.SetActive(false);
    }
}
