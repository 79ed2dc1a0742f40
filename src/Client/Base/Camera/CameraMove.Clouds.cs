using Vantor.Battle;

namespace Vantor.Game.Map;

/// <content>
/// The part that changes the scene behind clouds: the clouds close, an action changes the scene, and the clouds open again. LoadingSetHome leads to the
/// player's island, and begins and ends visits to others. LoadingBackFun leads back from a battle. LoadingSetFunction is for all other changes.
/// CameraMove.IntoBattle.cs has the ways into a battle.
/// </content>
public sealed partial class CameraMove
{
    /// <summary>Seconds after which a change is made even if the clouds' animation hasn't reported that they cover the screen.</summary>
    private const float _closeTimeout = 5;

    /// <summary>The change to make when the clouds cover the screen, except on the way back from a battle; null for none.</summary>
    private SceneChange? funAction;

    /// <summary>The change to make when the clouds cover the screen on the way back from a battle; null for none.</summary>
    private SceneChange? funActionBack;

    // The clouds' animation sets one of these when the clouds cover the screen.
    private bool isSwitch; // on the way to another view
    private bool isLoadingHome; // when the player returns to their island, or begins or ends a visit
    private bool isLoadingNextPlayer; // before the next opponent
    private bool isBackFun; // on the way back from a battle

    /// <summary>Objects that keep the clouds closed while they prepare the scene behind them.</summary>
    private readonly HashSet<object> _holders = [];

    /// <summary>A change of the scene that is made while the clouds cover the screen.</summary>
    /// <param name="Latest">Game time at which the change is made at the latest.</param>
    /// <param name="OpensClouds">Whether the clouds open after the change.</param>
    /// <param name="IsHomeOrVisit">Whether the player returns to their island, or begins or ends a visit.</param>
    private sealed record SceneChange(Action Apply, double Latest, bool OpensClouds = false, bool IsHomeOrVisit = false);

    /// <summary>Whether the clouds are closing for a change of the scene, except on the way back from a battle.</summary>
    public bool HasPendingChange => funAction != null;

    /// <summary>Whether the clouds cover the screen, and the scene is being changed right now.</summary>
    public bool IsMakingChange { get; private set; }

    /// <summary>Whether the clouds are closing for any change of the scene, also on the way back from a battle.</summary>
    public bool IsChangingScene => funAction != null || funActionBack != null;

    /// <summary>Whether the player is on the way to a battle or another view. Most battles are only requested when the clouds have closed.</summary>
    public bool IsPlayerLeaving => IsChangingScene || MapData.GetInstance().GetLoading() || MapData.GetInstance().GetNoHomeLoading();

    /// <summary>Whether the player can go to their own island, or visit another one, from this view.</summary>
    public static bool CanReturnHomeFrom(E_ViewStatus view) =>
        view is E_ViewStatus.TEAM_DUNGEON or E_ViewStatus.WORLD or E_ViewStatus.GUILD_BOSS or E_ViewStatus.HOME;

    /// <summary>
    /// Closes the clouds, and calls an action when they cover the screen. Returns false if another change is pending; the action is then never called.
    /// </summary>
    /// <param name="cameraAnim">Whether the camera rises from the island meanwhile.</param>
    public bool LoadingSetFunction(Action action, bool cameraAnim)
    {
        if (HasPendingChange)
        {
            return false;
        }
        if (cameraAnim)
        {
            MapView.GetInstance().SetAnimCamera();
        }
        CloseClouds(isHomeOrVisit: false, action);
        return true;
    }

    /// <summary>Moves the camera back down to the island from which <see cref="LoadingSetFunction"/> has raised it.</summary>
    public void ResetWorldLoading() => MapView.GetInstance().ResetSetAnimCamera();

    /// <summary>
    /// Closes the clouds when the player returns to their island, or begins or ends a visit. Then calls an action if the current view allows it. Returns
    /// false if another change is pending.
    /// </summary>
    /// <param name="inAnyView">Whether to call the action in every view. True for an action that only ends a visit.</param>
    public bool LoadingSetHome(Action action, bool inAnyView = false)
    {
        if (HasPendingChange)
        {
            return false;
        }
        CloseClouds(isHomeOrVisit: true, () =>
        {
            if (inAnyView || CanReturnHomeFrom(SceneController.CurView))
            {
                action();
            }
        });
        UIMgr.instance.SetBlocksRaycasts(false); // despite the name, false blocks all clicks
        return true;
    }

    /// <summary>
    /// Closes the clouds on the way back from a battle, and calls an action when they cover the screen. The action isn't called if another player's duel has
    /// replaced the battle by then. Does nothing if the player is already on the way back.
    /// </summary>
    /// <param name="cameraAnim">Not used.</param>
    public void LoadingBackFun(Action action, bool cameraAnim)
    {
        if (funActionBack != null)
        {
            return;
        }
        UIMgr.instance.SetBlocksRaycasts(false); // despite the name, false blocks all clicks
        var (battle, leaveCount) = (BattleScheduler.singleton, BattleScheduler.singleton.LeaveCount);
        funActionBack = new SceneChange(LeaveUnlessReplaced, Time.Now + _closeTimeout);
        SetTrigger(CloudsAnimator(), "_back");

        void LeaveUnlessReplaced()
        {
            if (battle.LeaveCount == leaveCount || battle.ECombatPhase == E_CombatPhase.Exit)
            {
                action();
            }
        }
    }

    /// <summary>Keeps the clouds closed until all holders have called <see cref="ReleaseClouds"/>.</summary>
    internal void KeepCloudsClosed(object holder) => _holders.Add(holder);

    /// <summary>Lets the clouds open, unless another object still keeps them closed.</summary>
    internal void ReleaseClouds(object holder)
    {
        if (_holders.Remove(holder))
        {
            OpenUnlessHeld();
        }
    }

    /// <summary>Opens the clouds at once, even if an object keeps them closed.</summary>
    public void OverLoading()
    {
        SetTrigger(CameraAnimator(), "_switchOver");
        SetTrigger(CloudsAnimator(), "_switchOver");
        Post(SysMessageTypes.SMT_LodingOver, result: 0, data: 0);
    }

    /// <summary>Takes back the signal of <see cref="OverLoading"/>, so that the clouds don't open as soon as they have closed.</summary>
    public void ResetTriggerOver()
    {
        SetFlag(CameraAnimator(), "_switchOver", false);
        SetFlag(CloudsAnimator(), "_switchOver", false);
    }

    /// <summary>Cancels all pending changes and opens the clouds. Called when the player leaves the game.</summary>
    public void EndLoading()
    {
        StopRoutines();
        AnimMsgClose();
        funAction = null;
        funActionBack = null;
        _holders.Clear();
        MapData.GetInstance().SetLoading(false);
        MapData.GetInstance().SetNoHomeLoading(false);
        CloudsAnimator().IfThere(clouds => clouds.Play("Clear"));
        CameraAnimator().IfThere(camera => camera.Play("Still"));
    }

    // The clouds' animation calls these four methods by their names when the clouds cover the screen:
    public void switchFuntion() => isSwitch = true; // on the way to another view

    public void Map_Home() => isLoadingHome = true; // when the player returns to their island, or begins or ends a visit

    public void ResearchFunction() => isLoadingNextPlayer = true; // before the next opponent

    public void BackFuntion() => isBackFun = true; // on the way back from a battle

    /// <summary>Resets all flags that the clouds' animation sets.</summary>
    public void AnimMsgClose() => isSwitch = isBackFun = issearchOver = isLoadingHome = isLoadingNextPlayer = false;

    /// <summary>Makes the pending changes if the clouds cover the screen by now. Called every frame.</summary>
    private void RunPendingChanges()
    {
        if (funAction is { } change && (isSwitch || isLoadingHome || isLoadingNextPlayer || Time.Now > change.Latest))
        {
            funAction = null;
            MakeChange(change);
        }
        if (funActionBack is { } back && (isBackFun || Time.Now > back.Latest))
        {
            funActionBack = null;
            MakeChangeAfterBattle(back);
        }
    }

    private void MakeChange(SceneChange change)
    {
        UnusedMemory.ReturnSoon(); // this makes the next frame slow, which the clouds hide
        AnimMsgClose();
        IsMakingChange = true;
        try
        {
            change.Apply();
        }
        finally
        {
            IsMakingChange = false;
            if (change.OpensClouds)
            {
                OpenUnlessHeld();
            }
            if (change.IsHomeOrVisit)
            {
                UIMgr.instance.SetBlocksRaycasts(true); // allows clicks again
            }
        }
    }

    private void MakeChangeAfterBattle(SceneChange change)
    {
        UnusedMemory.ReturnSoon();
        AnimMsgClose();
        try
        {
            change.Apply();
            Post(SysMessageTypes.SMT_LodingOver, result: 0, data: 0);
        }
        finally
        {
            UIMgr.instance.SetBlocksRaycasts(true); // allows clicks again
        }
    }

    /// <summary>Closes the clouds, and keeps the action until they cover the screen.</summary>
    private void CloseClouds(bool isHomeOrVisit, Action action)
    {
        ResetTriggerOver();
        AnimateCameraAndClouds("_switch", isHome: !isHomeOrVisit); // despite its name, isHome is false on the way home
        funAction = new SceneChange(action, Time.Now + _closeTimeout, OpensClouds: true, IsHomeOrVisit: isHomeOrVisit);
    }

    /// <summary>Opens the clouds, unless an object keeps them closed or another change is pending, which opens them itself.</summary>
    private void OpenUnlessHeld()
    {
        if (_holders.Count == 0 && funAction == null)
        {
            OverLoading();
        }
    }
}
