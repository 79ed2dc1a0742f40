using Assets.Scripts.Sys.Arena;
using Vantor.UI.Arena.Peak;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.Arena.SkyArena;

/// <content>The way into a battle of the peak arena.</content>
public sealed partial class SkyArenaViewPanel
{
    private static RealTimeArenaSys Matching => RealTimeArenaSys.GetInstance();

    /// <summary>In the last half hour of a season, battles would end in the next one.</summary>
    private static void FindMatch()
    {
        const int lastHalfHour = 1800;
        const int noNewMatches = 320556;
        var left = Matching.GetPeakArenaRemainTime();
        if (left > lastHalfHour)
        {
            Matching.RequestArenaMatchFind();
        }
        else
        {
            Toast(Text(noNewMatches, UITools.GetInstance().FormateTime_With_Day(left, true)));
        }
    }

    /// <param name="seconds">That the search takes at most.</param>
    private static void OnMatchFind(int result, ulong seconds)
    {
        const int notStarted = 320537;
        if (result != 0)
        {
            Toast(notStarted);
            return;
        }
        var search = UIMgr.instance.OpenPanel<RealTimeMatchingPanel>();
        search.WaitMathOpponent(seconds);
        search.MatchTimeoutEvent += AskToSearchAgain;
    }

    private static void AskToSearchAgain()
    {
        const int nobodyFound = 320565;
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(nobodyFound), static (answer, _, _) =>
        {
            if (answer == ConfirmPanelResult.OK)
            {
                FindMatch();
            }
        }, showCloseBtn: false);
    }
}
