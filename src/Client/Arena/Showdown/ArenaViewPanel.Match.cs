using Vantor.Battle;

namespace Vantor.UI.Arena.Showdown;

/// <content>From the choice of an opponent to the field: the battle loads behind a bar that takes its time.</content>
public sealed partial class ArenaViewPanel
{
    private const float _loadingTime = 1;

    /// <summary>What both sides count, as the list of opponents has shown it.</summary>
    private (string Self, string Other) _combat;

    /// <summary>An opponent is on his way. Whoever closed the arena now would stand on the field without its screens.</summary>
    private bool _isMatching;

    private bool _filled;
    private bool _loaded;

    public override bool OnCloseQuery() => !_isMatching;

    private static void On_SMT_Arena_MatchCallback(int result)
    {
        if (result != 0)
        {
            Toast(SharedTexts.MatchFailed);
        }
    }

    private void OnButtonBeginChallengeClick()
    {
        if (_closing.isMaintaining)
        {
            Toast(SharedTexts.ArenaIsClosed);
            return;
        }
        var list = UIMgr.instance.OpenPanel<ChallengeListPanel>();
        list.RefreshChallengeList();
        list.BeginChallengeEvent += OnBtnChallengeClick;
    }

    private void OnBtnChallengeClick(int indexId, string selfCombat, string otherCombat)
    {
        if (BattleScheduler.singleton.Requested)
        {
            Showdown.IsClickMatch = false; // another battle is on its way
            return;
        }
        _combat = (selfCombat, otherCombat);
        BattleScheduler.singleton.SetLoading(BeginLoading, onAfterLoad: OnLoaded);
        BattleScheduler.singleton.RequestBattle(E_CombatType.Arena, indexId);
        _isMatching = BattleScheduler.singleton.Requested;
    }

    private void BeginLoading()
    {
        _filled = _loaded = false;
        _isMatching = true;
        Controls.Get("pnl_Matching").SetActive(true);
        Controls.Get<Button>("Btn_Close").Interactable = false;
        FillLoading(_loadingTime);
    }

    private void FillLoading(float duration)
    {
        var bar = Controls.Get<Image>("img_FillLoad");
        bar.FillAmount = 0;
        Tween.To(() => bar.FillAmount, share =>
        {
            bar.FillAmount = share;
            ResetLoadEffect();
        }, 1, duration).SetTarget(bar).OnComplete(() =>
        {
            _filled = true;
            OnLoadOver();
        });
    }

    /// <summary>The spark is where the bar ends.</summary>
    private void ResetLoadEffect()
    {
        var (bar, spark) = (Controls.Get<Image>("img_FillLoad"), (RectTransform)Controls.Get("GO_LoadingEffect").Transform);
        spark.AnchoredPosition = spark.AnchoredPosition with { X = (bar.RectTransform.Rect.Size.X * bar.FillAmount) - (spark.Rect.Size.X / 2) };
    }

    private void OnLoaded(BattleMessageEnum.InitialOver result)
    {
        _loaded = result.resp != 0;
        if (_loaded)
        {
            OnLoadOver();
        }
        else
        {
            Showdown.IsClickMatch = false;
            HideMatching();
        }
    }

    /// <summary>Whichever comes last leads on: the end of the bar, or the battle.</summary>
    private void OnLoadOver()
    {
        if (_filled && _loaded)
        {
            _filled = _loaded = false;
            HideMatching();
            UIMgr.instance.OpenPanel<ArenaMatchPanel>().ShowTopCombat(_combat.Self, _combat.Other);
        }
    }

    private void HideMatching()
    {
        Controls.Get("pnl_Matching").SetActive(false);
        ExitMatch();
    }

    /// <summary>The player can leave the arena again.</summary>
    public void ExitMatch()
    {
        _isMatching = false;
        Controls.Get<Button>("Btn_Close").Interactable = true;
    }
}
