using Vantor.Battle;

namespace Vantor.UI.Arena.Showdown;

/// <content>
/// The part from the choice of an opponent to the opening of the formation screen. While the battle is being loaded, a progress bar is shown for at
/// least a second.
/// </content>
public sealed partial class ArenaViewPanel
{
    private const float _minLoadingSeconds = 1;

    /// <summary>The power of both teams, as the list of opponents has shown it.</summary>
    private (string Self, string Other) _shownPower;

    /// <summary>Whether a battle has been requested. This screen can't be closed then, because it has to open the formation screen.</summary>
    private bool _isMatching;

    /// <summary>Whether the progress bar is full. The battle may still be loading.</summary>
    private bool _isBarFull;
    private bool _isBattleLoaded;

    public override bool OnCloseQuery() => !_isMatching;

    public override void OnClosed()
    {
        UIMgr.instance.ClosePanelImmediately<ChallengeListPanel>(); // a battle chosen there would need this screen
        if (_isMatching)
        {
            BattleScheduler.singleton.SetLoading(); // the battle is then loaded behind clouds, and opens the formation screen itself
            _isBarFull = BattleScheduler.singleton.ECombatPhase == E_CombatPhase.PREPARE; // false if another battle has begun
            OnLoadOver(); // opens the formation screen now if the battle is already loaded
        }
        base.OnClosed();
    }

    private static void On_SMT_Arena_MatchCallback(int result)
    {
        if (result != 0)
        {
            Toast(SharedTexts.MatchFailed);
        }
    }

    /// <summary>Opens the list of opponents.</summary>
    private void OnButtonBeginChallengeClick()
    {
        if (_seasonClosing.isMaintaining)
        {
            Toast(SharedTexts.ArenaIsClosed);
            return;
        }
        var list = UIMgr.instance.OpenPanel<ChallengeListPanel>();
        list.RefreshChallengeList();
        list.BeginChallengeEvent += OnBtnChallengeClick;
    }

    /// <summary>Requests the battle against the opponent whom the player has chosen in the list.</summary>
    /// <param name="indexId">Index of the opponent in the list.</param>
    private void OnBtnChallengeClick(int indexId, string ownPower, string otherPower)
    {
        if (BattleScheduler.singleton.Requested)
        {
            // Ignores the chosen opponent, because another battle has already been requested. The player can choose again.
            ArenaSystem.IsClickMatch = false;
            return;
        }
        _shownPower = (ownPower, otherPower);
        BattleScheduler.singleton.SetLoading(BeginLoading, onAfterLoad: OnLoaded);
        BattleScheduler.singleton.RequestBattle(E_CombatType.Arena, indexId);
        _isMatching = BattleScheduler.singleton.Requested;
    }

    private void BeginLoading()
    {
        _isBarFull = _isBattleLoaded = false;
        _isMatching = true;
        Controls.Get("pnl_Matching").SetActive(true);
        Controls.Get<Button>("Btn_Close").Interactable = false;
        FillLoading(_minLoadingSeconds);
    }

    private void FillLoading(float duration)
    {
        var bar = Controls.Get<Image>("img_FillLoad");
        bar.FillAmount = 0;
        Tween.To(() => bar.FillAmount, share =>
        {
            bar.FillAmount = share;
            ResetLoadEffect(); // moves the spark along with the bar
        }, 1, duration).SetTarget(bar).OnComplete(() =>
        {
            _isBarFull = true;
            OnLoadOver();
        });
    }

    /// <summary>Moves the spark to the end of the filled part of the progress bar.</summary>
    private void ResetLoadEffect()
    {
        var (bar, spark) = (Controls.Get<Image>("img_FillLoad"), (RectTransform)Controls.Get("GO_LoadingEffect").Transform);
        spark.AnchoredPosition = spark.AnchoredPosition with { X = (bar.RectTransform.Rect.Size.X * bar.FillAmount) - (spark.Rect.Size.X / 2) };
    }

    private void OnLoaded(BattleMessageEnum.InitialOver result)
    {
        _isBattleLoaded = result.resp != 0; // 0 if the battle can't be loaded
        if (_isBattleLoaded)
        {
            OnLoadOver();
        }
        else
        {
            ArenaSystem.IsClickMatch = false; // lets the player choose an opponent again
            HideMatching();
        }
    }

    /// <summary>Opens the formation screen once the progress bar is full and the battle has been loaded.</summary>
    private void OnLoadOver()
    {
        if (_isBarFull && _isBattleLoaded)
        {
            _isBarFull = _isBattleLoaded = false;
            HideMatching();
            UIMgr.instance.OpenPanel<ArenaMatchPanel>().ShowTopCombat(_shownPower.Self, _shownPower.Other);
        }
    }

    private void HideMatching()
    {
        Controls.Get("pnl_Matching").SetActive(false);
        ExitMatch();
    }

    /// <summary>Makes it possible again to leave the arena.</summary>
    public void ExitMatch()
    {
        _isMatching = false;
        Controls.Get<Button>("Btn_Close").Interactable = true;
    }
}
