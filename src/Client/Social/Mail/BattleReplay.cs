using MailMsg;
using Vantor.Battle;
using Vantor.Game.WorldMap;
using Vantor.UI.Arena;

namespace Vantor.UI.Mail;

/// <summary>The battle of a report can be watched again, as long as the server keeps it.</summary>
internal static class BattleReplay
{
    public static bool Has(MAIL_INFO report) => report.Battle?.Result?.BattleId > 0;

    /// <summary>Who has seen one finds the others again.</summary>
    public static void Return() => UIMgr.instance.OpenPanel<WarReportListPanel>();

    /// <summary>Who follows a captain can't leave him for a battle of the past.</summary>
    public static void Watch(MAIL_INFO report, Image button)
    {
        const int isGone = 697030;
        if (TeamController.singleton.IsTeamFollowState(PlayerSys.GetInstance().GetUserId()))
        {
            button.SetGrey(true);
            return;
        }
        var result = report.Battle.Result;
        var press = button.GetComponent<Button>();
        press.Tell(static press => press.Interactable = false); // once is enough
        BattleScheduler.singleton.ShowBattleRecord(result.TimeStamp, result.BattleId, isFound =>
        {
            press.Tell(static press => press.Interactable = true);
            if (isFound)
            {
                UIMgr.instance.CloseAll();
            }
            else
            {
                Toast(isGone);
            }
        }).Forget();
    }
}
