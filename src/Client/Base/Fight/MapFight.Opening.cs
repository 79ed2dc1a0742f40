using System.Collections;
using Vantor.Battle;

namespace Vantor.Game.Map;

/// <content>The part that shows the field when the battle is loaded, and hides it again for the search for another opponent.</content>
public sealed partial class MapFight
{
    // Clouds hide the field until the battle is loaded. Meanwhile, the camera and the surroundings can have animations. One of two methods opens the
    // clouds and ends the animations:
    // - EndSearch, if the player comes from the island, or has searched for another opponent.
    // - EndLoading, if the player comes from another view, such as the world map.
    // In the Peak Arena, for example, a screen covers the field instead of clouds. Then neither method is called, and the screen closes by itself.

    /// <summary>Closes the clouds and searches for another opponent.</summary>
    public void SearchTarget()
    {
        mapData.SetLoading(isLoading: true); // lets ShowField call EndSearch
        _phase = Phase.Searching;
        CameraMove.SurroundingsAnimator().IfThere(static animator =>
        {
            animator.SetBool("_isHome", true); // chooses the animation for leaving the island, which also serves for a search
            animator.SetTrigger("_search");
        });
        cameraMoveClass.LoadingReLoadUIAnimtor(); // closes the clouds
        mapData.DelTargetBuilding();
        mapData.GetResetFightGrid(); // removes all buildings from the field
        _landingMarks.Clear();
        cameraMoveClass.LoadNextPlayer(BattleScheduler.singleton.RequestBattle_ChangeTarget); // requests the opponent when the clouds are closed
    }

    /// <summary>Starts the animation of the surroundings while clouds hide the field.</summary>
    private IEnumerator AnimateSurroundings()
    {
        yield return Wait.FixedStep;
        cameraMoveClass.SetRootMotion(false); // the animation must not change the camera's position
        CameraMove.SurroundingsAnimator().IfThere(static animator =>
        {
            animator.SetBool("_isHome", false);
            animator.SetTrigger("_search");
        });
    }

    /// <summary>Shows the field, and moves the camera so that the whole target is visible.</summary>
    private void ShowField()
    {
        var comesFromOtherView = mapData.GetNoHomeLoading();
        if (comesFromOtherView)
        {
            StartRoutine(EndLoading());
            mapData.SetNoHomeLoading(false);
        }
        ShowStartScreen();
        CameraInit();
        var comesFromIslandOrSearch = mapData.GetLoading();
        if (comesFromIslandOrSearch)
        {
            EndSearch();
        }
        else
        {
            HomeSizeCamera(isSet: true); // shows the whole target
        }
    }

    private void EndSearch()
    {
        CameraMove.SurroundingsAnimator().IfThere(static animator => animator.SetTrigger("_searchOver"));
        cameraMoveClass.LoadingOverUIAnimtor(); // opens the clouds
        if (!isSearch) // a search for another opponent doesn't move the camera
        {
            cameraMoveClass.CameraAnimator().IfThere(static animator => animator.SetTrigger("_searchOver"));
        }
        HomeSizeCamera(isSet: true); // shows the whole target
        _phase = Phase.Waiting;
        PlaceGround();
        StartRoutine(FinishOpening());
    }

    private IEnumerator EndLoading()
    {
        yield return Wait.FixedStep;
        cameraMoveClass.SetRootMotion(false); // the animation must not change the camera's position
        if (SceneController.IsOpen(this))
        {
            cameraMoveClass.LoadingOverAnimtorSetBoss(bossPlot); // bossPlot: whether the only target is a monster on ruins; the camera then moves differently
            cameraMoveClass.LoadingOverAnimtor(); // opens the clouds, and ends the animations
        }
        StartRoutine(FinishOpening());
    }

    /// <summary>Lets the player act when the clouds are open.</summary>
    private IEnumerator FinishOpening()
    {
        lockCamera(canMove: true, canZoom: true);
        ShowStartScreen(); // again, so that its animation begins when the clouds open
        yield return Wait.Seconds(0.8f); // the clouds open
        Post(SysMessageTypes.SMT_Battle_InitialReady);
        UIMgr.instance.SetBlocksRaycasts(true); // allows clicks again
        yield return Wait.Seconds(0.5f); // the start screen appears
        if (SceneController.IsOpen(this))
        {
            PrepareDefense(); // shows from where enemies come, if the player's island is attacked in rounds
        }
    }

    /// <summary>Shows the screen on which the player starts the battle, and plays its animation from the beginning.</summary>
    private static void ShowStartScreen() => Post(SysMessageTypes.SMT_Battle_Open_Pnl_BattleUI, result: 0, data: 0);
}
