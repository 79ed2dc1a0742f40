namespace Vantor.Game.Map;

/// <content>
/// The part that changes the scene behind clouds: they close, the change is made, and they open again. The clouds' animation calls a method when they cover
/// the screen, and the change is made in the next frame. CameraMove.IntoBattle.cs has the ways into a battle.
/// </content>
public sealed partial class CameraMove
{
    /// <summary>Seconds after which a change is made even if the clouds haven't reported that they cover the screen.</summary>
    private const float _cueTimeout = 5;

    /// <summary>Plays the camera's own movements, such as rising from the island.</summary>
    private Animator? _motion;

    /// <summary>Plays the movements of the clouds.</summary>
    private Animator? cloudMark;

    /// <summary>The change to make once the clouds have closed on the way to another view or to the next opponent; null for none.</summary>
    private Change? funAction;

    /// <summary>The change to make once the clouds have closed on the way back from a battle; null for none.</summary>
    private Change? funActionBack;

    // Each of these says that the clouds now cover the screen:
    private bool isSwitch; // on the way to another view
    private bool isLoadingHome; // on the way to the player's island
    private bool isLoadingNextPlayer; // before the next opponent
    private bool isBackFun; // on the way back from a battle

    /// <summary>Objects that keep the clouds closed while they prepare the scene behind them.</summary>
    private readonly HashSet<object> _holders = [];

    /// <summary>A change of the scene that is made while the clouds cover the screen.</summary>
    /// <param name="Latest">Game time at which the change is made at the latest.</param>
    /// <param name="OpensClouds">Whether the clouds open after the change. Before the next opponent, the battle opens them instead.</param>
    /// <param name="IsWayHome">Whether the change leads to the player's island. Touches are blocked until the change is made.</param>
    private sealed record Change(Action Apply, double Latest, bool OpensClouds = false, bool IsWayHome = false);

    /// <summary>Whether the clouds are closing for any change of the scene, also on the way back from a battle.</summary>
    public bool IsChangingScene => funAction != null || funActionBack != null;

    /// <summary>Whether the clouds are closing for a change other than the way back from a battle. No further change can begin then.</summary>
    public bool HasPendingChange => funAction != null;

    /// <summary>Whether clouds can lead from this view to the island. From any other view, the change behind them would be skipped.</summary>
    public static bool CanReturnHomeFrom(E_ViewStatus view) =>
        view is E_ViewStatus.TEAM_DUNGEON or E_ViewStatus.WORLD or E_ViewStatus.GUILD_BOSS or E_ViewStatus.HOME;

    // The clouds' animation calls these four methods by their names when the clouds cover the screen.
    public void switchFuntion() => isSwitch = true;

    public void Map_Home() => isLoadingHome = true;

    public void ResearchFunction() => isLoadingNextPlayer = true;

    public void BackFuntion() => isBackFun = true;

    /// <summary>
    /// Closes the clouds, and calls an action when they cover the screen. After that they open, unless an object holds them. Returns false if
    /// another change is pending; the action is then never called.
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
        BeginSwitch(isWayHome: false, action);
        return true;
    }

    /// <summary>
    /// Closes the clouds on the way to the player's island, and blocks touches until they cover the screen. Then calls an action. Returns false if
    /// another change is pending; the action is then never called.
    /// </summary>
    public bool LoadingSetHome(Action action)
    {
        if (HasPendingChange)
        {
            return false;
        }
        BeginSwitch(isWayHome: true, action);
        UIMgr.instance.SetBlocksRaycasts(false); // the interface ignores touches
        return true;
    }

    /// <summary>Closes the clouds on the way back from a battle, and calls an action when they cover the screen. Soon after, they open by themselves.</summary>
    /// <param name="cameraAnim">Not used.</param>
    public void LoadingBackFun(Action action, bool cameraAnim)
    {
        if (funActionBack != null)
        {
            return;
        }
        UIMgr.instance.SetBlocksRaycasts(false); // blocks all clicks
        funActionBack = new Change(action, Time.Now + _cueTimeout);
        SetTrigger(Clouds(), "_back");
    }

    /// <summary>Keeps the clouds closed until this object, and every other object that has called this, calls <see cref="ReleaseClouds"/>.</summary>
    internal void KeepCloudsClosed(object holder) => _holders.Add(holder);

    /// <summary>Lets the clouds open, unless another object still keeps them closed.</summary>
    internal void ReleaseClouds(object holder)
    {
        if (_holders.Remove(holder))
        {
            OpenUnlessHeld();
        }
    }

    /// <summary>Opens the clouds, because the scene behind them is ready.</summary>
    public void OverLoading()
    {
        SetTrigger(Motion(), "_switchOver");
        SetTrigger(Clouds(), "_switchOver");
        Post(SysMessageTypes.SMT_LodingOver, result: 0, data: 0);
    }

    /// <summary>Takes back the signal to open the clouds, so that they can close.</summary>
    public void ResetTriggerOver()
    {
        SetFlag(Motion(), "_switchOver", false);
        SetFlag(Clouds(), "_switchOver", false);
    }

    /// <summary>Moves the camera back down to the island from which it had risen.</summary>
    public void ResetWorldLoading() => MapView.GetInstance().ResetSetAnimCamera();

    /// <summary>Shows or hides the weather in front of the camera.</summary>
    public void SetCamMotionScreen(bool isOn)
    {
        GetComponent<MainCamMotionCtrl>().IfThere(motion => motion.ScreenFxOnOff(isOn));
    }

    /// <summary>Forgets everything that the clouds' animation has reported.</summary>
    public void AnimMsgClose() => isSwitch = isBackFun = issearchOver = isLoadingHome = isLoadingNextPlayer = false;

    /// <summary>Cancels all pending changes and opens the clouds. Called when the player leaves the game.</summary>
    public void EndLoading()
    {
        StopRoutines();
        AnimMsgClose();
        funAction = null;
        funActionBack = null;
        _holders.Clear();
        MapData.GetInstance().SetNoHomeLoading(false);
        Clouds().IfThere(clouds => clouds.Play("Clear"));
        Motion().IfThere(motion => motion.Play("Still"));
    }

    /// <summary>Makes the pending changes if the clouds cover the screen by now.</summary>
    private void RunPendingChanges()
    {
        var areCloudsClosed = isSwitch || isLoadingHome || isLoadingNextPlayer;
        if (funAction is { } change && (areCloudsClosed || Time.Now > change.Latest))
        {
            SpareMemory.ReturnSoon(); // this makes the next frame slow, which the clouds hide
            AnimMsgClose();
            funAction = null;
            try
            {
                if (!change.IsWayHome || CanReturnHomeFrom(SceneController.CurView))
                {
                    change.Apply();
                }
            }
            finally
            {
                if (change.OpensClouds)
                {
                    OpenUnlessHeld();
                }
                if (change.IsWayHome)
                {
                    UIMgr.instance.SetBlocksRaycasts(true); // allows clicks again
                }
            }
        }
        var areCloudsClosedOnWayBack = isBackFun;
        if (funActionBack is { } back && (areCloudsClosedOnWayBack || Time.Now > back.Latest))
        {
            SpareMemory.ReturnSoon();
            AnimMsgClose();
            funActionBack = null;
            try
            {
                back.Apply();
                Post(SysMessageTypes.SMT_LodingOver, result: 0, data: 0);
            }
            finally
            {
                UIMgr.instance.SetBlocksRaycasts(true); // allows clicks again
            }
        }
    }

    /// <summary>Closes the clouds, and keeps the action until they cover the screen.</summary>
    private void BeginSwitch(bool isWayHome, Action action)
    {
        ResetTriggerOver();
        SetOnBoth(startsAtIsland: !isWayHome, "_switch");
        funAction = new Change(action, Time.Now + _cueTimeout, OpensClouds: true, IsWayHome: isWayHome);
    }

    /// <summary>Opens the clouds, unless an object holds them or another change is pending, which opens them itself.</summary>
    private void OpenUnlessHeld()
    {
        if (_holders.Count == 0 && funAction == null)
        {
            OverLoading();
        }
    }

    /// <summary>Starts an animation of the camera and of the clouds.</summary>
    /// <param name="startsAtIsland">Whether to play the variant for leaving the player's island. It is also used between two other views.</param>
    private void SetOnBoth(bool startsAtIsland, string trigger)
    {
        SetFlag(Motion(), "_isHome", startsAtIsland);
        SetTrigger(Motion(), trigger);
        SetFlag(Clouds(), "_isHome", startsAtIsland);
        SetTrigger(Clouds(), trigger);
    }

    private static void SetTrigger(Animator? animator, string name) => SetFlag(animator, name, true);

    private static void SetFlag(Animator? animator, string name, bool isOn)
    {
        if (animator != null)
        {
            animator.SetBool(name, isOn);
        }
    }

    /// <summary>Returns the animator of the camera's own movements, or null.</summary>
    private Animator? Motion() => _motion == null ? _motion = GetComponent<Animator>() : _motion;

    private Animator? Clouds() => cloudMark == null ? cloudMark = CloudMask.Find() : cloudMark;

    /// <summary>Returns the animator of the island's surroundings, or null.</summary>
    private static Animator? Surroundings()
    {
        var surroundings = MapData.GetInstance().MapObj[MapData.SurroundingsObject];
        return surroundings == null ? null : surroundings.GetComponent<Animator>();
    }
}
