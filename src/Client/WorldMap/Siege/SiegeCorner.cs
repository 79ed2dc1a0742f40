using Vantor.Sys.WorldMap;
using Vantor.UI.MonsterSiege;

namespace Vantor.UI.Main;

/// <summary>The monster siege's part of the main screen: announces its phases, and keeps the player's progress up to date.</summary>
public sealed class SiegeCorner : MainCorner
{
    private const float _requestIntervalSeconds = 60;

    /// <summary>Seconds until the progress is requested again, since the server doesn't send it by itself.</summary>
    private float _secondsUntilRequest;

    private static bool IsUnlocked => PlayerSys.GetInstance().CheckFunctionOpened(Feature.MonsterSiege);

    protected override void Created()
    {
        MainMapSys.GetInstance().showSiegeRedPoint = true; // until the player looks at the siege
        if (IsUnlocked)
        {
            MainMapSys.GetInstance().RequestMonsterSiegeInActiveUI();
        }
        SysTimer.GetInstance().AddOneSecondTimer(RequestProgress);
        this.Hear<long>(SysMessageTypes.SMT_MonsterSiege_Ready, static openTime => Announce(tips => tips.Init(openTime)));
        this.HearResult(SysMessageTypes.SMT_MonsterSiege_PhaseChange, static phase => Announce(tips => tips.Init(phase)));
    }

    protected override void Destroyed() => SysTimer.GetInstance().RemoveOneSecondTimer(RequestProgress);

    private void RequestProgress(float elapsed)
    {
        _secondsUntilRequest -= elapsed;
        if (_secondsUntilRequest <= 0 && MainMapSys.GetInstance().siegeState == SiegeState.Opened && IsUnlocked)
        {
            _secondsUntilRequest = _requestIntervalSeconds;
            MainMapSys.GetInstance().RequestMonsterSiegeInActiveUI();
        }
    }

    /// <summary>Shows an announcement if the player has unlocked sieges, and is looking at their island or the world map.</summary>
    private static void Announce(Action<MonsterSiegeTips> init)
    {
        if (IsUnlocked && SceneController.CurView is E_ViewStatus.HOME or E_ViewStatus.WORLD)
        {
            init(UIMgr.instance.OpenPanel<MonsterSiegeTips>());
        }
    }
}
