using MailMsg;
using Vantor.Battle;
using Vantor.Game.WorldMap;
using Vantor.UI.Arena;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Mail;

/// <summary>Shows the battle of a report again, as long as the server keeps its data.</summary>
internal static class BattleReplay
{
    /// <summary>Whether the player has started the replay in the Sky Arena.</summary>
    private static bool _isFromArena;

    /// <summary>Whether a report has a battle to replay. The server may already have deleted the battle's data.</summary>
    public static bool IsAvailable(MAIL_INFO report) => report.Battle?.Result?.BattleId > 0;

    /// <summary>Opens the panel with all battle reports after a replay. Below it, opens the Sky Arena if the player has come from there.</summary>
    public static void ReturnToReports()
    {
        if (_isFromArena)
        {
            SkyArenaViewPanel.Open();
        }
        _isFromArena = false; // the next replay may be started somewhere else
        WarReportListPanel.Open();
    }

    /// <summary>Starts the replay of a battle. Players who follow a team captain can't watch replays; their button turns grey.</summary>
    /// <param name="closesPanelsFirst">Whether all panels close immediately. Otherwise they close when the replay is ready.</param>
    public static void Watch(MAIL_INFO report, Image button, bool closesPanelsFirst = false)
    {
        const int battleIsGoneText = 697030;
        if (TeamController.singleton.IsTeamFollowState(PlayerSys.OwnId))
        {
            button.SetGrey(true);
            return;
        }
        var result = report.Battle.Result;
        var isFromArena = UIMgr.instance.PanelOpened<SkyArenaViewPanel>();
        var replayButton = button.GetComponent<Button>();
        replayButton.IfThere(static replayButton => replayButton.Interactable = false); // prevents a second click
        if (closesPanelsFirst)
        {
            UIMgr.instance.CloseAll();
        }
        BattleScheduler.singleton.Replay(result.TimeStamp, result.BattleId, outcome =>
        {
            replayButton.IfThere(static replayButton => replayButton.Interactable = true);
            if (outcome == ReplayOutcome.Begins)
            {
                _isFromArena = isFromArena;
                UIMgr.instance.CloseAll();
            }
            else if (outcome == ReplayOutcome.NotFound)
            {
                Toast(battleIsGoneText);
            }
        }).Forget();
    }
}
