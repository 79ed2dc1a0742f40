using Assets.Scripts.Sys.Arena;
using MatchMsg;
using Vantor.Controller.Sound;
using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.Peak;

/// <summary>The panel for the search for an opponent in the Peak Arena.</summary>
public sealed class RealTimeMatchingPanel : UIBase_Info
{
    private const int _searchAgainText = 320565;

    /// <summary>Maximum duration of the search in seconds, until the server has sent it.</summary>
    private const ulong _usualDuration = 30;

    /// <summary>Maximum duration of the search in seconds; 0 once the search has been given up.</summary>
    private ulong timeOut;

    /// <summary>Seconds since the search began.</summary>
    private float showTime;

    /// <summary>Whether the search has ended, so that the panel may close.</summary>
    private bool _isOver;
    private TimeTextCtrl _clock = null!;

    /// <summary>Raised when the player has cancelled the search.</summary>
    public event Action? ExitMatchEvent;

    /// <summary>Raised when no opponent has been found in time.</summary>
    public event Action? MatchTimeoutEvent;

    /// <summary>Raised when an opponent has been found.</summary>
    public event Action? MatchReadyEvent;

    private static RealTimeArenaSys Sys => RealTimeArenaSys.GetInstance();

    /// <summary>Opens this panel and starts the search for an opponent. If the season is about to end, tells the player so and returns false.</summary>
    /// <param name="closingSeconds">No search can begin in these last seconds of a season, because the battle could end in the next season.</param>
    public static bool Search(int closingSeconds = ArenaSeason.LastHalfHour)
    {
        if (ArenaSeason.WarnIfClosing(Sys.GetPeakArenaRemainTime(), closingSeconds))
        {
            return false;
        }
        Sys.RequestArenaMatchFind();
        ShowSearch(_usualDuration, closingSeconds); // before the server answers, so that the player can't leave without stopping the search
        return true;
    }

    /// <summary>Starts the search for an opponent, with a sound. If the season is about to end, only tells the player so.</summary>
    public static void SearchWithSound(int closingSeconds = ArenaSeason.LastHalfHour)
    {
        const int beginSound = 328;
        if (Search(closingSeconds))
        {
            SoundController.singleton.PlaySound(beginSound, source: null);
        }
    }

    /// <summary>Handles the server's answer to a search: starts the clock again, or closes this panel and shows that the search was refused.</summary>
    /// <param name="seconds">Maximum duration of the search in seconds.</param>
    /// <param name="refusalText">Text id of the message for a refused search.</param>
    /// <param name="closingSeconds">The argument for <see cref="Search"/>, if no opponent is found and the player searches again.</param>
    public static void OpenOrShowRefusal(int result, ulong seconds, int refusalText = SharedTexts.MatchFailed, int closingSeconds = ArenaSeason.LastHalfHour)
    {
        var search = ShowSearch(seconds, closingSeconds);
        if (result != 0)
        {
            search.EndSearch(callback: null);
            Toast(refusalText);
        }
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Peak.Prefab.RealTimeMatchingPanel_prefab;

    public override void OnCreate()
    {
        _clock = Controls.Get("Text_Time").GetOrAddComponent<TimeTextCtrl>();
        Controls.OnClick("Button_Exit", Sys.RequestArenaMathcAbandon);
        this.Hear(SysMessageTypes.SMT_Arena_MatchAbandon, () => EndSearch(ExitMatchEvent));
        this.Hear(SysMessageTypes.SMT_Arena_MatchTimeout, () => EndSearch(MatchTimeoutEvent));
        this.Hear<MSG_NOTICE_ARENA_MATCH_READY>(SysMessageTypes.SMT_Arena_MatchReady, OnMatchReady);
        this.Hear(SysMessageTypes.SMT_ConfirmCloseMatchPanel, AskToStopSearch); // posted when the player presses the back key
        VersusStage.Open(Controls.Get("Image_Stage")).ShowSearch(PlayerSys.GetInstance().GetPlayerData().FaceId);
    }

    /// <summary>Starts the clock of the search for an opponent.</summary>
    /// <param name="timeOut">Maximum duration of the search in seconds.</param>
    public void WaitMathOpponent(ulong timeOut)
    {
        this.timeOut = timeOut;
        showTime = 0;
        _clock.ShowTime(0, CountDown: false, aType: TimeTextType.FullTime_Days, hideHour: true);
    }

    /// <summary>Asks the player whether to cancel the search. The panel closes when the server has confirmed this.</summary>
    public override bool OnCloseQuery()
    {
        if (!_isOver)
        {
            AskToStopSearch();
        }
        return _isOver;
    }

    /// <summary>Also stops the search if something else has closed the panel, such as the beginning of another battle.</summary>
    public override void OnClosed()
    {
        if (!_isOver)
        {
            Sys.RequestArenaMathcAbandon();
        }
        base.OnClosed();
    }

    protected override void Frame()
    {
        const float graceSeconds = 10; // time for the server to end the search itself
        if (_clock._Time > 0) // the clock has begun to run
        {
            showTime += Time.Delta;
        }
        if (timeOut > 0 && showTime > timeOut + graceSeconds)
        {
            timeOut = 0;
            Sys.GiveUpMatching();
        }
        Controls.Get<Image>("Image_ProBar").FillAmount = timeOut == 0 ? 0 : Math.Min(1, showTime / timeOut);
    }

    /// <summary>Asks the player whether to stop the search for an opponent.</summary>
    public static void AskToStopSearch() => MessagePanelMgr.GetInstance().Ask(Text(SharedTexts.StopSearchQuestion), Sys.RequestArenaMathcAbandon, showCloseBtn: false);

    /// <summary>Opens this panel if it isn't open yet, and starts its clock.</summary>
    private static RealTimeMatchingPanel ShowSearch(ulong seconds, int closingSeconds)
    {
        var search = UIMgr.instance.OpenPanel<RealTimeMatchingPanel>();
        search.WaitMathOpponent(seconds);
        search.MatchTimeoutEvent = () => AskToSearchAgain(closingSeconds);
        return search;
    }

    /// <summary>Asks the player whether to search again. If no new search begins, posts that the search is over.</summary>
    private static void AskToSearchAgain(int closingSeconds) => MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(_searchAgainText), (answer, _, _) =>
    {
        if (answer != ConfirmPanel.ConfirmPanelResult.OK || !Search(closingSeconds))
        {
            Post(SysMessageTypes.SMT_Arena_MatchAbandon);
        }
    }, showCloseBtn: false);

    private void OnMatchReady(MSG_NOTICE_ARENA_MATCH_READY notice) => EndSearch(() =>
    {
        MatchReadyEvent?.Invoke();
        ResetCullingMask(); // shows the scene again, if another panel has hidden it
        if (UIMgr.instance.PanelOpened<RealArenaLoadingPanel>())
        {
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_RealTimeArena_MatchData, 0, notice);
        }
        else
        {
            UIMgr.instance.OpenPanel<RealArenaLoadingPanel>().ShowLoadingInfo(notice);
        }
    });

    /// <summary>Ends the search: closes this panel and any question about the search that is still open.</summary>
    private void EndSearch(Action? callback)
    {
        _isOver = true;
        UIMgr.instance.ClosePanel<ConfirmPanel>();
        callback?.Invoke();
        Close(Immediately: true);
    }
}
