using MailMsg;
using Vantor.Battle;
using Vantor.Game.WorldMap;
using Vantor.UI.Arena;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Mail;

/// <summary>The battle of a report can be watched again, as long as the server keeps it.</summary>
internal static class BattleReplay
{
    /// <summary>The player came from the sky arena.</summary>
    private static bool _isFromArena;

    public static bool Has(MAIL_INFO report) => report.Battle?.Result?.BattleId > 0;

    /// <summary>Who has seen one finds the others again, where he was.</summary>
    public static void Return()
    {
        if (_isFromArena)
        {
            SkyArenaViewPanel.Open();
        }
        _isFromArena = false; // not every battle of the past is watched from here
        WarReportListPanel.Open();
    }

    /// <summary>Who follows a captain can't leave him for a battle of the past.</summary>
    /// <param name="leaves">The player leaves at once, and doesn't wait until the battle is there.</param>
    public static void Watch(MAIL_INFO report, Image button, bool leaves = false)
    {
        const int isGone = 697030;
        if (TeamController.singleton.IsTeamFollowState(PlayerSys.OwnId))
        {
            button.SetGrey(true);
            return;
        }
        var result = report.Battle.Result;
        var isFromArena = UIMgr.instance.PanelOpened<SkyArenaViewPanel>();
        var press = button.GetComponent<Button>();
        press.Tell(static press => press.Interactable = false); // once is enough
        if (leaves)
        {
            UIMgr.instance.CloseAll();
        }
        BattleScheduler.singleton.ShowBattleRecord(result.TimeStamp, result.BattleId, isFound =>
        {
            press.Tell(static press => press.Interactable = true);
            if (isFound)
            {
                _isFromArena = isFromArena;
                UIMgr.instance.CloseAll();
            }
            else
            {
                Toast(isGone);
            }
        }).Forget();
    }
}
