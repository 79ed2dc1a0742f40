using System.Collections;
using Vantor.Battle;

namespace Vantor.Game.Map;

/// <summary>
/// Clouds close over the screen, what lies behind them changes, and they open again. The clouds tell by cues how far they are;
/// what waits for a cue runs in the frame after it.
/// </summary>
public sealed partial class CameraMove
{
    /// <summary>After this the change happens without the cue.</summary>
    private const float _patience = 5;
    private const float _searchSeconds = 1;

    private Animator? _motion;
    private Animator? cloudMark;

    /// <summary>Waits for the clouds to close on the way to another view, or to the next opponent.</summary>
    private Change? funAction;

    /// <summary>The same on the way back from a battle.</summary>
    private Change? funActionBack;

    // Cues that the clouds have told. The first four say that the screen is covered: on the way to another view, on the way home,
    // before the next opponent, and on the way back from a battle.
    private bool isSwitch;
    private bool isLoadingHome;
    private bool isLoadingNextPlayer;
    private bool isBackFun;
    private bool issearchOver;

    /// <summary>Who still makes ready what the clouds cover.</summary>
    private readonly HashSet<object> _holders = [];

    /// <param name="Latest">By the game's time.</param>
    /// <param name="IsCovered">The clouds open when it is done. Before the next opponent they have a rule of their own.</param>
    /// <param name="IsWayHome">Touches are blocked until it is done.</param>
    private sealed record Change(Action Do, double Latest, bool IsCovered = false, bool IsWayHome = false);

    /// <summary>The clouds close, and what lies behind them is about to change.</summary>
    public bool IsOnWay => funAction != null || funActionBack != null;

    /// <summary>Views from which clouds lead to the base. Elsewhere the change behind them would be lost.</summary>
    public static bool HasWayHome(E_ViewStatus view) =>
        view is E_ViewStatus.TEAM_DUNGEON or E_ViewStatus.WORLD or E_ViewStatus.GUILD_BOSS or E_ViewStatus.HOME;

    // The cues, called by the clouds' animation.
    public void switchFuntion() => isSwitch = true;

    public void Map_Home() => isLoadingHome = true;

    public void ResearchFunction() => isLoadingNextPlayer = true;

    public void searchOverFunction() => issearchOver = true;

    public void BackFuntion() => isBackFun = true;

    /// <summary>Closes the clouds and calls when the screen is covered. They open after it, unless somebody holds them.</summary>
    /// <param name="cameraAnim">The camera rises from the base.</param>
    /// <returns>False while another change is under way: this one isn't made.</returns>
    public bool LoadingSetFunction(Action action, bool cameraAnim)
    {
        if (funAction != null)
        {
            return false;
        }
        if (cameraAnim)
        {
            MapView.GetInstance().SetAnimCamera();
        }
        BeginSwitch(true, action);
        return true;
    }

    /// <summary>The same on the way home. Touches reach nothing until the screen is covered.</summary>
    public bool LoadingSetHome(Action action)
    {
        if (funAction != null)
        {
            return false;
        }
        BeginSwitch(false, action);
        UIMgr.instance.SetBlocksRaycasts(false);
        return true;
    }

    /// <summary>Calls when the clouds have closed again before the next opponent.</summary>
    public void LoadNextPlayer(Action action) => funAction = new Change(action, Time.Now + _patience);

    /// <summary>Closes the clouds on the way back from a battle, and calls when the screen is covered.</summary>
    public void LoadingBackFun(Action action, bool cameraAnim)
    {
        if (funActionBack != null)
        {
            return;
        }
        UIMgr.instance.SetBlocksRaycasts(false);
        funActionBack = new Change(action, Time.Now + _patience);
        SetTrigger(Clouds(), "_back");
    }

    /// <summary>
    /// Closes the clouds for as long as a battle is looked for, keeps touches away, and calls after a second.
    /// <see cref="LoadingCloseWorld"/> opens them.
    /// </summary>
    /// <param name="setloadingBool">They open by themselves when the battle has been loaded.</param>
    public void LoadingSet(Action? action, bool setloadingBool)
    {
        MapData.GetInstance().SetNoHomeLoading(true);
        SetOnBoth(false, "_search");
        UIMgr.instance.SetBlocksRaycasts(false);
        if (setloadingBool)
        {
            BattleScheduler.singleton.SetLoading(static () => { }, onAfterLoad: OnBattleLoaded);
        }
        StartRoutine(AnimatorLoading(action));
    }

    public IEnumerator AnimatorLoading(Action? action)
    {
        yield return Wait.Seconds(_searchSeconds);
        action?.Invoke();
    }

    /// <summary>What the clouds cover isn't ready yet: they stay closed until everybody who holds them has released them.</summary>
    internal void Hold(object who) => _holders.Add(who);

    internal void Release(object who)
    {
        if (_holders.Remove(who))
        {
            OpenUnlessHeld();
        }
    }

    /// <summary>What lies behind the clouds is ready.</summary>
    public void OverLoading()
    {
        SetTrigger(Motion(), "_switchOver");
        SetTrigger(Clouds(), "_switchOver");
        Post(SysMessageTypes.SMT_LodingOver, 0, 0);
    }

    public void LoadingCloseWorld()
    {
        if (MapData.GetInstance().GetNoHomeLoading())
        {
            LoadingCloseHome();
            MapData.GetInstance().SetNoHomeLoading(false);
        }
    }

    /// <summary>Leaves the base for a battle.</summary>
    public void LoadingHomeSet()
    {
        SetRootMotion(false);
        SetOnBoth(true, "_search");
        SetFlag(Surroundings(), "_isHome", true);
        SetTrigger(Surroundings(), "_search");
        UIMgr.instance.SetBlocksRaycasts(false);
    }

    public void LoadingCloseHome()
    {
        SetRootMotion(true);
        TriggerAll("_back");
    }

    /// <summary>The search goes on to the next opponent.</summary>
    public void LoadingReLoadUIAnimtor() => SetTrigger(Clouds(), "_research");

    public void LoadingOverUIAnimtor() => SetTrigger(Clouds(), "_searchOver");

    /// <summary>The opponent is found.</summary>
    public void LoadingOverAnimtor()
    {
        if (!_rules.isArena)
        {
            SetTrigger(Motion(), "_searchOver");
        }
        SetTrigger(Surroundings(), "_searchOver");
        SetTrigger(Clouds(), "_searchOver");
    }

    public void LoadingOverAnimtorSetBoss(bool isBoss) => SetFlag(Motion(), "_isBoss", isBoss);

    public void ResetTriggerOver()
    {
        SetFlag(Motion(), "_switchOver", false);
        SetFlag(Clouds(), "_switchOver", false);
    }

    /// <summary>The camera comes back to the base from which it had risen.</summary>
    public void ResetWorldLoading() => MapView.GetInstance().ResetSetAnimCamera();

    /// <summary>The weather in front of the camera.</summary>
    public void SetCamMotionScreen(bool isOn)
    {
        GetComponent<MainCamMotionCtrl>().Tell(motion => motion.ScreenFxOnOff(isOn));
    }

    public void AnimMsgClose() => isSwitch = isBackFun = issearchOver = isLoadingHome = isLoadingNextPlayer = false;

    public bool GetsearchOver() => issearchOver;

    /// <summary>The player leaves the game: what was to happen behind the clouds doesn't, and they open.</summary>
    public void EndLoading()
    {
        StopRoutines();
        AnimMsgClose();
        funAction = null;
        funActionBack = null;
        _holders.Clear();
        MapData.GetInstance().SetNoHomeLoading(false);
        Clouds().Tell(clouds => clouds.Play("Clear"));
        Motion().Tell(motion => motion.Play("Still"));
    }

    private void OnBattleLoaded(BattleMessageEnum.InitialOver result)
    {
        if (result.resp == 0)
        {
            UIMgr.instance.SetBlocksRaycasts(true);
            LoadingCloseWorld();
            Post(SysMessageTypes.SMT_UI_ShowMainUI);
        }
    }

    private void FollowClouds()
    {
        if (funAction is { } change && (isSwitch || isLoadingHome || isLoadingNextPlayer || Time.Now > change.Latest))
        {
            SpareMemory.GiveBackSoon();
            AnimMsgClose();
            funAction = null;
            try
            {
                if (!change.IsWayHome || HasWayHome(SceneController.CurView))
                {
                    change.Do();
                }
            }
            finally
            {
                if (change.IsCovered)
                {
                    OpenUnlessHeld();
                }
                if (change.IsWayHome)
                {
                    UIMgr.instance.SetBlocksRaycasts(true);
                }
            }
        }
        if (funActionBack is { } back && (isBackFun || Time.Now > back.Latest))
        {
            SpareMemory.GiveBackSoon();
            AnimMsgClose();
            funActionBack = null;
            try
            {
                back.Do();
                Post(SysMessageTypes.SMT_LodingOver, 0, 0);
            }
            finally
            {
                UIMgr.instance.SetBlocksRaycasts(true);
            }
        }
    }

    private void BeginSwitch(bool isHome, Action action)
    {
        ResetTriggerOver();
        SetOnBoth(isHome, "_switch");
        funAction = new Change(action, Time.Now + _patience, IsCovered: true, IsWayHome: !isHome);
    }

    /// <summary>A change that waits for the clouds opens them itself.</summary>
    private void OpenUnlessHeld()
    {
        if (_holders.Count == 0 && funAction == null)
        {
            OverLoading();
        }
    }

    private void SetOnBoth(bool isHome, string trigger)
    {
        SetFlag(Motion(), "_isHome", isHome);
        SetTrigger(Motion(), trigger);
        SetFlag(Clouds(), "_isHome", isHome);
        SetTrigger(Clouds(), trigger);
    }

    private void TriggerAll(string trigger)
    {
        SetTrigger(Motion(), trigger);
        SetTrigger(Surroundings(), trigger);
        SetTrigger(Clouds(), trigger);
    }

    private void SetRootMotion(bool isOn)
    {
        Motion().Tell(motion => motion.RootMotion = isOn);
    }

    private static void SetTrigger(Animator? animator, string name) => SetFlag(animator, name, true);

    private static void SetFlag(Animator? animator, string name, bool isOn)
    {
        if (animator != null)
        {
            animator.SetBool(name, isOn);
        }
    }

    private Animator? Motion() => _motion == null ? _motion = GetComponent<Animator>() : _motion;

    private Animator? Clouds() => cloudMark == null ? cloudMark = CloudMask.Find() : cloudMark;

    /// <summary>What stands around the base.</summary>
    private static Animator? Surroundings()
    {
        var place = MapData.GetInstance().MapObj[2];
        return place == null ? null : place.GetComponent<Animator>();
    }
}
