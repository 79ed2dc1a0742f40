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
    /// <summary>Whether the player has just won the stage that unlocks the newcomer ranking, and hasn't been asked to join yet.</summary>
    private bool _isRaceNew;

    private TimeTextCtrl noobOpenTimeTextCtrl = null!;

    private static ActvityNoobRankSys Race => ActvityNoobRankSys.GetInstance();

    private void InitRace()
    {
        Controls.OnClick("Button_Join", () =>
        {
            if (Race.IsRunning)
            {
                GoToRace();
                return;
            }
            AskToJoinRace();
        });
        noobOpenTimeTextCtrl = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        noobOpenTimeTextCtrl.TimeOverEvent += ShowRace;
        this.Hear<MSG_RESP_QUERY_NOOB_SUMMARY>(SysMessageTypes.SMT_KingExpedtion_NoobSummary, (result, summary) =>
        {
            Expedition.IsNoobOpen = result == 0 ? (int)summary.State : Expedition.IsNoobOpen;
            Expedition.IsJoinNoob = Race.IsRunning;
            ShowRace();
            ShowKingExpTask();
        });
        this.Hear(SysMessageTypes.SMT_KingExpedtion_NoobRank, () =>
        {
            ShowRace();
            var (rank, before) = (Race.GetSelfNoodRank(), UserDataManager.GetInstance().GetInt(PointRankChangeTipPanel.KingExpRank, 0));
            if (Expedition.ShowRankChange && Race.IsRunning && rank >= 0 && rank < before)
            {
                UIMgr.instance.OpenPanel<PointRankChangeTipPanel>().ShowTipView(InletType.KingExp);
            }
        });
        this.Hear(SysMessageTypes.SMT_KingExpedtion_NoobOpen, () =>
        {
            _isRaceNew = true;
            ShowRace();
        });
        ShowRace();
        ShowActvityNoob();
    }

    private void ShowActvityNoob()
    {
        Expedition.IsNoobOpen = 1; // until the server has answered
        if (RequestRaceInfo())
        {
            StartRoutine(SaveSelfNoobRank());
        }
    }

    /// <summary>
    /// Asks the server about the newcomer ranking and the player's rank, which changes with every battle. Returns false if it isn't unlocked.
    /// </summary>
    private static bool RequestRaceInfo()
    {
        if (!PlayerSys.GetInstance().CheckFunctionOpened(Feature.NewcomerRanking))
        {
            return false;
        }
        Race.RequestNoobSummary();
        Race.RequestNoob(0, 1);
        return true;
    }

    /// <summary>Stores the player's rank when the server has answered. A later rank is compared with it, to show whether it has improved.</summary>
    private static IEnumerator SaveSelfNoobRank()
    {
        const float answerSeconds = 3;
        yield return Wait.Seconds(answerSeconds);
        UserDataManager.GetInstance().SetInt(PointRankChangeTipPanel.KingExpRank, Race.GetSelfNoodRank());
    }

    private void ShowRace()
    {
        const int rankText = 320529;
        const int joinText = 405303;
        Controls.Get("GO_JoinNoobRank").SetActive(Race.IsOpen);
        if (!Race.IsOpen)
        {
            return;
        }
        noobOpenTimeTextCtrl.ShowTime(Race.SecondsLeft, aType: TimeTextType.TwoTime);
        Controls.Get<Label>("Text_NoobRank").Text = Race.IsRunning && Race.GetSelfNoodRank() is >= 0 and var rank ? $"{Text(rankText)} {rank + 1}" : Text(joinText);
        if (_isRaceNew && SceneController.CurView == E_ViewStatus.KING_EXPEDITION)
        {
            _isRaceNew = false;
            AskToJoinRace();
        }
    }

    private void AskToJoinRace()
    {
        const int joinQuestionText = 405302;
        const int joinText = 405303;
        const int laterText = 405306;
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(joinQuestionText), (answer, _, _) =>
        {
            if (answer == ConfirmPanelResult.OK)
            {
                Race.RequestJoin(true);
                GoToRace();
            }
        }, buttonOKTxtId: joinText, buttonCancelTxtId: laterText);
    }

    private void GoToRace()
    {
        Close();
        Post(SysMessageTypes.SMT_OpenFunction, (int)Feature.ActivityCentre, (int)UI.Activity.UiActivityType.NoobRankOnly);
    }
}
