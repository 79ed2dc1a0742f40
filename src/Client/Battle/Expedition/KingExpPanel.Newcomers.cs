using System.Collections;
using RankMsg;
using Vantor.Sys.Activity;
using Vantor.UI.Battle.BattleInlet;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.KingExp;

/// <content>
/// The part for the newcomer ranking, a competition of new players in the expedition. Offers to join when the player wins the stage that unlocks it.
/// </content>
public sealed partial class KingExpPanel
{
    private const int _joinText = 405303;

    /// <summary>Whether the player has just won the stage that unlocks the newcomer ranking, and hasn't been asked to join yet.</summary>
    private bool _isNewcomerRankingNew;

    private TimeTextCtrl noobOpenTimeTextCtrl = null!;

    private static ActvityNoobRankSys NewcomerRanking => ActvityNoobRankSys.GetInstance();

    /// <summary>Whether the player takes part in the newcomer ranking. IsRunning is only true for players who have joined.</summary>
    private static bool HasJoined => NewcomerRanking.IsRunning;

    private void InitNewcomerRanking()
    {
        Controls.OnClick("Button_Join", () =>
        {
            if (HasJoined)
            {
                OpenNewcomerRanking();
                return;
            }
            AskToJoinNewcomerRanking();
        });
        noobOpenTimeTextCtrl = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        noobOpenTimeTextCtrl.TimeOverEvent += ShowNewcomerRanking;
        this.Hear<MSG_RESP_QUERY_NOOB_SUMMARY>(SysMessageTypes.SMT_KingExpedtion_NoobSummary, (result, summary) =>
        {
            Expedition.IsNoobOpen = result == 0 ? (int)summary.State : Expedition.IsNoobOpen;
            Expedition.IsJoinNoob = HasJoined;
            ShowNewcomerRanking();
            ShowKingExpTask();
        });
        this.Hear(SysMessageTypes.SMT_KingExpedtion_NoobRank, () =>
        {
            ShowNewcomerRanking();
            var (rank, formerRank) = (NewcomerRanking.GetSelfNoodRank(), UserDataManager.GetInstance().GetInt(PointRankChangeTipPanel.KingExpRank, 0));
            if (Expedition.ShowRankChange && HasJoined && rank >= 0 && rank < formerRank)
            {
                const float belowGifts = 160; // the chapter's gifts end at 156
                UIMgr.instance.OpenPanel<PointRankChangeTipPanel>().ShowTipView(InletType.KingExp, belowGifts);
            }
        });
        this.Hear(SysMessageTypes.SMT_KingExpedtion_NoobOpen, () =>
        {
            _isNewcomerRankingNew = true;
            ShowNewcomerRanking();
        });
        ShowNewcomerRanking();
        ShowActvityNoob(); // requests the ranking, which is shown when the server has answered
    }

    /// <summary>Requests the newcomer ranking, and stores the player's rank.</summary>
    private void ShowActvityNoob()
    {
        Expedition.IsNoobOpen = 1; // 1: the ranking is open, which the client assumes until the server has answered
        if (RequestNewcomerRanking())
        {
            StartRoutine(SaveSelfNoobRank());
        }
    }

    /// <summary>Asks the server about the newcomer ranking and the player's rank. Returns false if the ranking isn't unlocked yet.</summary>
    private static bool RequestNewcomerRanking()
    {
        if (!PlayerSys.GetInstance().CheckFunctionOpened(Feature.NewcomerRanking))
        {
            return false;
        }
        NewcomerRanking.RequestNoobSummary();
        NewcomerRanking.RequestNoob(start: 0, stop: 1); // the answer also contains the player's own rank, if they have joined
        return true;
    }

    /// <summary>Gives the server time to answer, then stores the player's rank for later comparisons.</summary>
    private static IEnumerator SaveSelfNoobRank()
    {
        const float answerSeconds = 3;
        yield return Wait.Seconds(answerSeconds);
        UserDataManager.GetInstance().SetInt(PointRankChangeTipPanel.KingExpRank, NewcomerRanking.GetSelfNoodRank());
    }

    /// <summary>Shows the button of the newcomer ranking. Asks the player to join if the ranking has just been unlocked.</summary>
    private void ShowNewcomerRanking()
    {
        Controls.Get("GO_JoinNoobRank").SetActive(NewcomerRanking.IsOpen);
        if (!NewcomerRanking.IsOpen)
        {
            return;
        }
        noobOpenTimeTextCtrl.ShowTime(NewcomerRanking.SecondsLeft, aType: TimeTextType.TwoTime);
        Controls.Get<Label>("Text_NoobRank").Text =
            HasJoined && NewcomerRanking.GetSelfNoodRank() is >= 0 and var rank ? $"{Text(SharedTexts.Rank)} {rank + 1}" : Text(_joinText);
        if (_isNewcomerRankingNew && SceneController.CurView == E_ViewStatus.KING_EXPEDITION)
        {
            _isNewcomerRankingNew = false;
            AskToJoinNewcomerRanking();
        }
    }

    private void AskToJoinNewcomerRanking()
    {
        const int joinQuestionText = 405302;
        const int laterText = 405306;
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(joinQuestionText), (answer, _, _) =>
        {
            if (answer == ConfirmPanelResult.OK)
            {
                NewcomerRanking.RequestJoin(join: true);
                OpenNewcomerRanking();
            }
        }, buttonOKTxtId: _joinText, buttonCancelTxtId: laterText);
    }

    private void OpenNewcomerRanking()
    {
        Close(Immediately: true); // without clouds, because the event centre covers the scene
        Post(SysMessageTypes.SMT_OpenFunction, (int)Feature.EventCentre, (int)UI.Activity.UiActivityType.NoobRankOnly);
    }
}
