using System.Collections;
using Vantor.Battle;

namespace Vantor.Game.Map;

/// <content>The part that leads from the island into a battle.</content>
public sealed partial class MapView
{
    /// <summary>Seconds until the island is out of sight.</summary>
    private const float _leaveSeconds = 1;

    /// <summary>Leaves the island, and requests a battle once the island is out of sight.</summary>
    /// <param name="request">Requests the battle. If null, a raid is requested.</param>
    public void LoadingSet(Action? request = null)
    {
        request ??= static () => BattleScheduler.singleton.RequestBattle(E_CombatType.Plunder);
        _mapData.SetLoading(isLoading: true); // the animation for leaving the island is running
        PutDownHeldBuilding();
        cameraMoveClass.Camera2State(isOn: false); // the camera that draws lifted buildings
        _homeCamera.SavePosition();
        cameraMoveClass.LoadingHomeSet(); // starts the animations for leaving the island, and blocks clicks
        // No loading screen is needed: the animations hide the battle while it is loaded.
        BattleScheduler.singleton.SetLoading(onPreLoad: static () => { }, onAfterLoad: result =>
        {
            if (result.resp == 0) // the battle can't be loaded
            {
                LoadingClose();
                Post(SysMessageTypes.SMT_UI_ShowMainUI);
                UIMgr.instance.SetBlocksRaycasts(true); // allows clicks again
            }
        });
        StartRoutine(SendRequest());

        IEnumerator SendRequest()
        {
            yield return Wait.Seconds(_leaveSeconds);
            request();
        }
    }

    /// <summary>Shows the island again after <see cref="LoadingSet"/>, because the battle can't be loaded.</summary>
    public void LoadingClose()
    {
        _mapData.SetLoading(isLoading: false);
        cameraMoveClass.LoadingCloseHome(); // ends the animations and opens the clouds
        cameraMoveClass.Camera2State(isOn: true); // the camera that draws lifted buildings
        _homeCamera.JumpToUsualPosition();
    }
}
