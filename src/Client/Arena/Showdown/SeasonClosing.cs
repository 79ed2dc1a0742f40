using Vantor.Battle;
using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.Showdown;

/// <summary>Shows a notice when an arena's season is about to end, and closes the arena's screen half a minute later.</summary>
/// <param name="screen">The screen of the arena.</param>
/// <param name="arena">The arena, as a constant of <see cref="MaintainPanel"/>.</param>
internal sealed class SeasonClosing(UIBase_Panel screen, int arena)
{
    private const float _closeDelaySeconds = 30;

    /// <summary>Seconds since the notice was shown.</summary>
    private float countTime;

    /// <summary>Whether the notice was shown. No more battles can begin then.</summary>
    public bool isMaintaining { get; private set; }

    private static bool IsFighting => BattleScheduler.singleton.Requested || BattleScheduler.singleton.ECombatPhase != E_CombatPhase.Exit;

    /// <summary>Opens the notice when it is time. Has to be called in each frame. Returns true only once, when the notice opens.</summary>
    /// <param name="secondsLeft">Seconds until the season ends.</param>
    public bool CheckSeason(int secondsLeft)
    {
        if (IsFighting)
        {
            return false;
        }
        if (isMaintaining)
        {
            CountDown();
            return false;
        }
        isMaintaining = secondsLeft <= ArenaSeason.LastHalfHour && UIMgr.instance.GetCurPanel(UILayer.Panel) == screen;
        if (isMaintaining)
        {
            var notice = UIMgr.instance.OpenPanel<MaintainPanel>();
            notice.ShowInfo(arena);
            notice.ClosePanelEvent += () => screen.Close();
        }
        return isMaintaining;
    }

    /// <summary>Closes the arena's screen after the delay.</summary>
    private void CountDown()
    {
        if (countTime < _closeDelaySeconds)
        {
            countTime += Time.Delta;
            if (countTime >= _closeDelaySeconds)
            {
                screen.Close();
            }
        }
    }
}
