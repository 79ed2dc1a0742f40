using Assets.Scripts.Sys.Arena;
using MatchMsg;
using Vantor.Controller.Sound;
using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.Peak;

/// <summary>
/// The search for an opponent: the player stands ready, somebody waits in the dark. Only the server ends it, by what it has found or
/// because the player has asked for that.
/// </summary>
public sealed class RealTimeMatchingPanel : UIBase_Info
{
    private ulong timeOut;
    private float showTime;
    private bool _isOver;
    private TimeTextCtrl _clock = null!;

    public event Action? ExitMatchEvent;

    public event Action? MatchTimeoutEvent;

    public event Action? MatchReadyEvent;

    private static RealTimeArenaSys Sys => RealTimeArenaSys.GetInstance();

    /// <param name="last">Seconds at the end of a season in which no battle begins: it would end in the next one.</param>
    /// <returns>Whether there is still time for one.</returns>
    public static bool Search(int last = ArenaSeason.LastHalfHour)
    {
        if (ArenaSeason.IsClosing(Sys.GetPeakArenaRemainTime(), last))
        {
            return false;
        }
        Sys.RequestArenaMatchFind();
        return true;
    }

    /// <summary>As <see cref="Search"/>, with the sound of a battle's start.</summary>
    public static void SearchAloud(int last = ArenaSeason.LastHalfHour)
    {
        const int begins = 328;
        if (Search(last))
        {
            SoundController.singleton.PlaySound(begins, null);
        }
    }

    /// <summary>The server has answered.</summary>
    /// <param name="seconds">That the search takes at most.</param>
    /// <param name="refusal">The text for whom it refuses.</param>
    /// <param name="last">As for <see cref="Search"/>: a search that has found nobody begins again by the same limit.</param>
    public static void Begin(int result, ulong seconds, int refusal = SharedTexts.MatchFailed, int last = ArenaSeason.LastHalfHour)
    {
        if (result != 0)
        {
            Toast(refusal);
            return;
        }
        var search = UIMgr.instance.OpenPanel<RealTimeMatchingPanel>();
        search.WaitMathOpponent(seconds);
        search.MatchTimeoutEvent = () => AskToSearchAgain(last);
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Peak.Prefab.RealTimeMatchingPanel_prefab;

    public override void OnCreate()
    {
        _clock = Controls.Get("Text_Time").GetOrAddComponent<TimeTextCtrl>();
        Controls.OnClick("Button_Exit", Sys.RequestArenaMathcAbandon);
        this.Hear(SysMessageTypes.SMT_Arena_MatchAbandon, () => End(ExitMatchEvent));
        this.Hear(SysMessageTypes.SMT_Arena_MatchTimeout, () => End(MatchTimeoutEvent));
        this.Hear<MSG_NOTICE_ARENA_MATCH_READY>(SysMessageTypes.SMT_Arena_MatchReady, OnMatchReady);
        this.Hear(SysMessageTypes.SMT_ConfirmCloseMatchPanel, AskToLeave);
        VersusStage.Open(Controls.Get("Image_Stage")).ShowSearch(PlayerSys.GetInstance().GetPlayerData().FaceId);
    }

    /// <param name="timeOut">Seconds that the search takes at most.</param>
    public void WaitMathOpponent(ulong timeOut)
    {
        this.timeOut = timeOut;
        showTime = 0;
        _clock.ShowTime(0, CountDown: false, aType: TimeTextType.FullTime_Days, hideHour: true);
    }

    /// <summary>The server would go on searching.</summary>
    public override bool OnCloseQuery()
    {
        if (!_isOver)
        {
            AskToLeave();
        }
        return _isOver;
    }

    protected override void Frame()
    {
        const float patience = 10;
        if (_clock._Time > 0)
        {
            showTime += Time.Delta;
        }
        if (timeOut > 0 && showTime > timeOut + patience)
        {
            timeOut = 0;
            Sys.GiveUpMatching();
        }
        Controls.Get<Image>("Image_ProBar").FillAmount = timeOut == 0 ? 0 : Math.Min(1, showTime / timeOut);
    }

    public static void AskToLeave() => MessagePanelMgr.GetInstance().Ask(Text(320566), Sys.RequestArenaMathcAbandon, showCloseBtn: false);

    /// <summary>Until he says no, the screens stay as they are during a search.</summary>
    private static void AskToSearchAgain(int last) => MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(320565), (answer, _, _) =>
    {
        if (answer != ConfirmPanel.ConfirmPanelResult.OK || !Search(last))
        {
            Post(SysMessageTypes.SMT_Arena_MatchAbandon);
        }
    }, showCloseBtn: false);

    private void OnMatchReady(MSG_NOTICE_ARENA_MATCH_READY notice) => End(() =>
    {
        MatchReadyEvent?.Invoke();
        ResetCullingMask();
        if (UIMgr.instance.PanelOpened<RealArenaLoadingPanel>())
        {
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_RealTimeArena_MatchData, 0, notice);
        }
        else
        {
            UIMgr.instance.OpenPanel<RealArenaLoadingPanel>().ShowLoadingInfo(notice);
        }
    });

    /// <summary>A question that is still open has no meaning any more.</summary>
    private void End(Action? told)
    {
        _isOver = true;
        UIMgr.instance.ClosePanel<ConfirmPanel>();
        told?.Invoke();
        Close(Immediately: true);
    }
}
