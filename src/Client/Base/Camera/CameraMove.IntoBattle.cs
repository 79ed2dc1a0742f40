using System.Collections;
using Vantor.Battle;

namespace Vantor.Game.Map;

/// <content>
/// The part that covers the screen with clouds while a battle is searched for and loaded. Meanwhile, the camera and the island's surroundings can
/// have animations of their own.
/// </content>
public sealed partial class CameraMove
{
    /// <summary>Seconds after which the clouds have closed. Their animation is slightly shorter.</summary>
    private const float _closingSeconds = 1;

    /// <summary>Whether the clouds have opened over the battlefield.</summary>
    private bool issearchOver;

    /// <summary>Called by the clouds' animation when the clouds have opened over the battlefield.</summary>
    public void searchOverFunction() => issearchOver = true;

    /// <summary>Whether the clouds have opened over the battlefield.</summary>
    public bool GetsearchOver() => issearchOver;

    /// <summary>Closes the clouds when the player leaves the island for a battle, and blocks clicks.</summary>
    public void LoadingHomeSet()
    {
        SetRootMotion(false); // the animation must not change the camera's position
        AnimateCameraAndClouds("_search", isHome: true);
        SetFlag(SurroundingsAnimator(), "_isHome", true);
        SetTrigger(SurroundingsAnimator(), "_search");
        UIMgr.instance.SetBlocksRaycasts(false); // despite the name, false blocks all clicks
    }

    /// <summary>Opens the clouds over the battlefield, but doesn't end the animations of the camera and of the surroundings.</summary>
    public void LoadingOverUIAnimtor() => SetTrigger(CloudsAnimator(), "_searchOver");

    /// <summary>Ends the loading of a battle that doesn't take place: stops the animations and opens the clouds.</summary>
    public void LoadingCloseHome()
    {
        SetRootMotion(true); // animations may change the camera's position again
        SetTrigger(CameraAnimator(), "_back");
        SetTrigger(SurroundingsAnimator(), "_back");
        SetTrigger(CloudsAnimator(), "_back");
    }

    /// <summary>Closes the clouds, blocks clicks, and calls an action after a second, when the clouds are closed.</summary>
    /// <param name="setloadingBool">Whether to open the clouds again if the battle can't be loaded. If false, the caller has to do so.</param>
    public void LoadingSet(Action? action, bool setloadingBool)
    {
        MapData.GetInstance().SetNoHomeLoading(true); // so that LoadingCloseWorld opens the clouds
        AnimateCameraAndClouds("_search", isHome: false);
        UIMgr.instance.SetBlocksRaycasts(false); // despite the name, false blocks all clicks
        if (setloadingBool)
        {
            BattleScheduler.singleton.SetLoading(onPreLoad: static () => { }, onAfterLoad: OnBattleLoaded); // loading mustn't close the clouds, because they are closed already
        }
        StartRoutine(AnimatorLoading(action));
    }

    /// <summary>Calls an action when the clouds have had time to close.</summary>
    public IEnumerator AnimatorLoading(Action? action)
    {
        yield return Wait.Seconds(_closingSeconds);
        action?.Invoke();
    }

    /// <summary>Opens the clouds over the battlefield.</summary>
    public void LoadingOverAnimtor()
    {
        if (!_rules.isArena) // for the arena, MapFight.EnterArena starts another animation of the camera
        {
            SetTrigger(CameraAnimator(), "_searchOver");
        }
        SetTrigger(SurroundingsAnimator(), "_searchOver");
        SetFlag(CloudsAnimator(), "_search", false); // still set if another battle has begun behind the closed clouds, which would then close again
        SetTrigger(CloudsAnimator(), "_searchOver");
    }

    /// <summary>Sets whether the battle is against a boss, which changes how the camera moves.</summary>
    public void LoadingOverAnimtorSetBoss(bool isBoss) => SetFlag(CameraAnimator(), "_isBoss", isBoss);

    /// <summary>Ends the loading that <see cref="LoadingSet"/> has begun, and opens the clouds. Does nothing if they are already open.</summary>
    public void LoadingCloseWorld()
    {
        var comesFromOtherView = MapData.GetInstance().GetNoHomeLoading();
        if (comesFromOtherView)
        {
            LoadingCloseHome();
            MapData.GetInstance().SetNoHomeLoading(false);
        }
    }

    /// <summary>Closes the clouds before the search for another opponent.</summary>
    public void LoadingReLoadUIAnimtor() => SetTrigger(CloudsAnimator(), "_research");

    /// <summary>Calls an action when the clouds are closed. The action requests another opponent.</summary>
    public void LoadNextPlayer(Action action) => funAction = new SceneChange(action, Time.Now + _closeTimeout); // RunPendingChanges calls the action

    /// <summary>Opens the clouds if the battle can't be loaded. Otherwise, <see cref="MapFight"/> opens them.</summary>
    private void OnBattleLoaded(BattleMessageEnum.InitialOver result)
    {
        if (result.resp == 0) // the battle can't be loaded
        {
            UIMgr.instance.SetBlocksRaycasts(true); // allows clicks again
            LoadingCloseWorld(); // despite its name, opens the clouds
            Post(SysMessageTypes.SMT_UI_ShowMainUI);
        }
    }
}
