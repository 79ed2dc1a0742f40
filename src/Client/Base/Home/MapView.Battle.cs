using System.Collections;
using Vantor.Battle;

namespace Vantor.Game.Map;

/// <content>The way from the base into a battle.</content>
public sealed partial class MapView
{
    private const float _leaving = 1;
    private const float _pause = 0.6f;

    /// <summary>Leaves the base; once it is out of sight, the battle is asked for.</summary>
    /// <param name="request">Without one, for a raid.</param>
    public void LoadingSet(Action? request = null)
    {
        request ??= static () => BattleScheduler.singleton.RequestBattle(E_CombatType.Plunder);
        _mapData.SetLoading(true);
        PutDownUnseen();
        cameraMoveClass.Camera2State(false);
        _homeCamera.Keep();
        cameraMoveClass.LoadingHomeSet();
        BattleScheduler.singleton.SetLoading(static () => { }, onAfterLoad: result =>
        {
            if (result.resp == 0)
            {
                LoadingClose();
                Post(SysMessageTypes.SMT_UI_ShowMainUI);
                UIMgr.instance.SetBlocksRaycasts(true);
            }
        });
        StartRoutine(Ask());

        IEnumerator Ask()
        {
            yield return Wait.Seconds(_leaving);
            request();
        }
    }

    /// <summary>After a moment at home, the next raid.</summary>
    public void ResetBattle()
    {
        StartRoutine(Ask());

        IEnumerator Ask()
        {
            yield return Wait.Seconds(_pause);
            LoadingSet();
        }
    }

    /// <summary>Ends a loading that was shown over the base.</summary>
    public void LoadingClose()
    {
        cameraMoveClass.LoadingCloseHome();
        cameraMoveClass.Camera2State(true);
        _homeCamera.GoHome();
    }
}
