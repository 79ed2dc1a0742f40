using System.Collections;
using Vantor.Battle;
using Vantor.UI.Mgr;

namespace Vantor.Game.Map;

/// <content>The way from the base into a battle.</content>
public sealed partial class MapView
{
    private const float _leaving = 1;

    /// <summary>Leaves the base; once it is out of sight, the battle is asked for.</summary>
    public void LoadingSet(Action request)
    {
        _mapData.SetLoading(true);
        DownMoveBuilding();
        cameraMoveClass.Camera2State(false);
        cameraMoveClass.SetCameraHeight(Transform.Position);
        cameraMoveClass.LoadingHomeSet();
        BattleScheduler.singleton.SetLoading(result =>
        {
            if (result.resp == 0)
            {
                LoadingClose();
                Post(SysMessageTypes.SMT_UI_ShowMainUI);
                UIMgr.instance.SetBlocksRaycasts(true);
            }
        }, static () => { });
        StartRoutine(Ask());

        IEnumerator Ask()
        {
            yield return Wait.Seconds(_leaving);
            request();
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
