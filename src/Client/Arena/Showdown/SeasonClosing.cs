using Vantor.Battle;
using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.Showdown;

/// <summary>
/// In the last half hour of its season an arena closes: the player is told so, and half a minute later its screen goes. Whoever is in a
/// battle, or on his way to one, hears it when he is back.
/// </summary>
/// <param name="season">As the notice knows it.</param>
internal sealed class SeasonClosing(UIBase_Panel arena, int season)
{
    private const float _stays = 30;

    /// <summary>Seconds since the notice came.</summary>
    private float countTime;

    /// <summary>No more battles begin from here.</summary>
    public bool isMaintaining { get; private set; }

    private static bool IsFighting => BattleScheduler.singleton.Requested || BattleScheduler.singleton.ECombatPhase != E_CombatPhase.Exit;

    /// <summary>To be asked each frame. True once: the notice has come.</summary>
    /// <param name="left">Seconds until the season ends.</param>
    public bool Begins(int left)
    {
        if (IsFighting)
        {
            return false;
        }
        if (isMaintaining)
        {
            Pass();
            return false;
        }
        isMaintaining = left <= ArenaSeason.LastHalfHour && UIMgr.instance.GetCurPanel(UILayer.Panel) == arena;
        if (isMaintaining)
        {
            var notice = UIMgr.instance.OpenPanel<MaintainPanel>();
            notice.ShowInfo(season);
            notice.ClosePanelEvent += () => arena.Close();
        }
        return isMaintaining;
    }

    /// <summary>Also for whom a touch beside the notice has closed it.</summary>
    private void Pass()
    {
        if (countTime < _stays)
        {
            countTime += Time.Delta;
            if (countTime >= _stays)
            {
                arena.Close();
            }
        }
    }
}
