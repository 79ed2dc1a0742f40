using MailMsg;
using Vantor.Battle;
using Vantor.Game.WorldMap;
using Vantor.UI.Arena;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Mail;

/// <summary>Shows the battle of a report again, as long as the server keeps its data.</summary>
internal static class BattleReplay
{
    /// <summary>Whether the player has started the replay in the mailbox. The other reports with replays are in the Sky Arena.</summary>
    private static bool _isFromMail;

    /// <summary>Whether a report has a battle to replay. The server may already have deleted the battle's data.</summary>
    public static bool IsAvailable(MAIL_INFO report) => report.Battle?.Result?.BattleId > 0;

    /// <summary>Opens the battle reports from which the player has started the replay: those in the mailbox, or those in the Sky Arena.</summary>
    public static void ReturnToReports()
    {
        if (_isFromMail)
        {
            MailListPanel.OpenReports();
            return;
        }
        SkyArenaViewPanel.Open();
        WarReportListPanel.Open();
    }

    /// <summary>Starts the replay of a battle. Players who follow a team captain can't watch replays; their button turns grey.</summary>
    /// <param name="isFromMail">Whether the report is in the mailbox, which stays open until the replay is ready. The Sky Arena closes immediately.</param>
    public static void Watch(MAIL_INFO report, Image button, bool isFromMail)
    {
        const int battleIsGoneText = 697030;
        if (TeamController.singleton.IsTeamFollowState(PlayerSys.OwnId))
        {
            button.SetGrey(true);
            return;
        }
        var result = report.Battle.Result;
        var replayButton = button.GetComponent<Button>();
        replayButton.IfThere(static replayButton => replayButton.Interactable = false); // prevents a second click
        if (!isFromMail)
        {
            UIMgr.instance.CloseAll();
        }
        BattleScheduler.singleton.Replay(result.TimeStamp, result.BattleId, outcome =>
        {
            replayButton.IfThere(static replayButton => replayButton.Interactable = true);
            if (outcome == ReplayOutcome.Begins)
            {
                _isFromMail = isFromMail;
                UIMgr.instance.CloseAll();
            }
            else if (outcome == ReplayOutcome.NotFound)
            {
                Toast(battleIsGoneText);
            }
        }).Forget();
    }
}
