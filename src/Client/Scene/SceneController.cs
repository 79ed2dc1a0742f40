using GameUtils;
using Utils.Collections;
using Vantor.Battle;
using Vantor.Game.Map;

namespace Vantor.Controller.Scene;

/// <summary>Controls which view of the game is live, such as the island, the world map, or a battle.</summary>
public sealed partial class SceneController : Singleton<SceneController>
{
    public const E_ViewStatus DefaultView = E_ViewStatus.LOGIN;

    /// <summary>The views that the player has entered, newest first.</summary>
    private readonly TList<History> historyList = new();

    /// <summary>While <see cref="CurView"/> is SCENE_LOADING: the view from which the player came.</summary>
    private E_ViewStatus Loading_LastView;

    /// <summary>A view that couldn't be entered yet, because a full-screen panel hides the scene.</summary>
    private (E_ViewStatus View, Action Enter)? _postponed;

    /// <summary>A change of the view that the servers have caused during a battle, or on the way to one.</summary>
    private (E_ViewStatus View, Action Change)? _afterBattle;

    /// <summary>The view that is entered as soon as clouds cover the screen; null for none.</summary>
    private E_ViewStatus? _comingView;

    private SceneController()
    {
    }

    public static E_ViewStatus CurView { get; private set; }

    /// <summary>The view before the last change. On the world map, this is usually SCENE_LOADING, not the view from which the player came.</summary>
    public static E_ViewStatus LastView { get; private set; }

    /// <summary>
    /// Enters the world map behind clouds. Returns false if another change of the scene is under way. Set by the main screen; null while there is none.
    /// </summary>
    public Func<bool>? DoEnterWorldMap { get; set; }

    /// <summary>The view to which <see cref="Back"/> leads.</summary>
    internal E_ViewStatus PreviousView => historyList.ElementAtOrDefault(1).view;

    /// <summary>Whether the current view is a battle of any kind.</summary>
    internal static bool IsInBattle => CurView is E_ViewStatus.BATTLE_A or E_ViewStatus.BATTLE_ARENA;

    private static bool IsSceneVisible => Camera.Main is var camera && camera != null && camera.CullingMask != 0;

    public override void OnSingletonInit()
    {
        base.OnSingletonInit();
        ProcessWide.AddReset(static () => (CurView, LastView) = (E_ViewStatus.eNONE, E_ViewStatus.eNONE));
        SetViewStatus(DefaultView);
    }

    /// <summary>Changes <see cref="CurView"/> and announces this. Unlike <see cref="Enter"/>, sets up nothing.</summary>
    public void SetViewStatus(E_ViewStatus view)
    {
        if (view == CurView)
        {
            return;
        }
        LastView = CurView;
        CurView = view;
        Post(SysMessageTypes.SMT_ViewStatusExchange, (int)LastView);
    }

    /// <summary>
    /// Enters another view. If a full-screen panel hides the scene, this waits until the scene is visible again. Only the last waiting request
    /// counts. Returns false if the view wasn't entered, or not yet.
    /// </summary>
    /// <param name="onEnter">Sets up the view. The argument is the previous view.</param>
    /// <param name="onBack">Ends the view when it leaves the history. The argument is the next view.</param>
    public bool Enter(E_ViewStatus view, Action<E_ViewStatus>? onEnter, Action<E_ViewStatus>? onBack)
    {
        _postponed = null;
        _comingView = view is E_ViewStatus.BATTLE_A or E_ViewStatus.BATTLE_ARENA ? _comingView : null; // after a battle, the player still has to get there
        if (view == CurView)
        {
            return false;
        }
        if (!IsSceneVisible)
        {
            _postponed = (view, () => Enter(view, onEnter, onBack));
            return false;
        }
        var previous = historyList.HeadData.view;
        if (view == E_ViewStatus.HOME)
        {
            ClearHistory(view);
        }
        else
        {
            RemoveFromHistory(view); // the history contains each view only once
        }
        historyList.InsertHead(new History(view, onBack));
        BeforeEnterView(previous, view);
        SetViewStatus(view);
        onEnter?.Invoke(previous);
        return true;
    }

    /// <summary>Ends a view, wherever it is in the history. Also cancels a waiting request to enter the view.</summary>
    public void Leave(E_ViewStatus view)
    {
        if (_postponed?.View == view)
        {
            _postponed = null;
        }
        if (_afterBattle?.View == view)
        {
            _afterBattle = null;
        }
        if (_comingView == view)
        {
            _comingView = null;
        }
        if (view == CurView)
        {
            Back();
        }
        else
        {
            RemoveFromHistory(view);
        }
    }

    /// <summary>Ends the current battle, whatever its type.</summary>
    public void LeaveBattle()
    {
        Leave(E_ViewStatus.BATTLE_A);
        Leave(E_ViewStatus.BATTLE_ARENA);
    }

    /// <summary>Returns to the previous view. To end a certain view, use <see cref="Leave"/>, because another view may have been entered since.</summary>
    public void Back()
    {
        var ending = historyList.HeadData;
        if (historyList.Count < 2 || ending.view != CurView)
        {
            return;
        }
        historyList.RemoveHead();
        var previous = historyList.HeadData.view;
        SetViewStatus(previous);
        ending.onBack?.Invoke(previous);
        AfterExitView(previous, ending.view);
        MainThread.Post(OnSceneVisible); // not at once, because the end of a battle may first open a panel again
    }

    /// <summary>Ends all views except the island, which <c>SysMgr</c> closes. Called when the player leaves the game.</summary>
    public void CloseAll()
    {
        _postponed = _afterBattle = null;
        _comingView = null;
        if (Camera.Main != null)
        {
            // CloudPlayer may be closing the clouds. EndLoading cancels this without telling CloudPlayer, so CloudPlayer is reset first.
            CloudPlayer.GetInstance().RemoveSearchCloud();
            CameraMove.GetInstance().EndLoading();
        }
        while (historyList.Count > 0)
        {
            var entry = historyList.HeadData;
            historyList.RemoveHead();
            if (entry.view != E_ViewStatus.HOME)
            {
                entry.onBack?.Invoke(E_ViewStatus.eNONE);
            }
        }
        CurView = E_ViewStatus.eNONE;
    }

    /// <summary>Called before clouds close on the way to the world map. Until the player enters it, <see cref="CurView"/> is SCENE_LOADING.</summary>
    public void BeginSceneLoading()
    {
        Loading_LastView = CurView;
        CurView = E_ViewStatus.SCENE_LOADING;
    }

    /// <summary>Returns to the view before <see cref="BeginSceneLoading"/>.</summary>
    public void SceneLoadingFailed() => CurView = Loading_LastView;

    /// <summary>Whether the player is in this view, or will return to it from the current one.</summary>
    internal bool IsInHistory(E_ViewStatus view) => historyList.Any(entry => entry.view == view);

    /// <summary>Enters the views that had to wait.</summary>
    internal void OnSceneVisible()
    {
        if (IsSceneVisible && _postponed is { } postponed)
        {
            postponed.Enter();
        }
        if (!IsInBattle && _afterBattle is { } waiting)
        {
            ChangeViewAfterBattle(waiting.View, waiting.Change);
        }
    }

    /// <summary>Changes the view. Waits for the end of a battle, even if it is still loading, and closes all panels, which would hide the new view.</summary>
    /// <param name="view">The view that the change leads to.</param>
    private void ChangeViewAfterBattle(E_ViewStatus view, Action change)
    {
        var isBattleComing = BattleScheduler.singleton.Requested || MapData.GetInstance().GetNoHomeLoading();
        if (IsInBattle || isBattleComing)
        {
            _afterBattle = (view, change);
            MainThread.Post(OnSceneVisible); // tries again in the next frame, because the battle may not take place
            return;
        }
        _afterBattle = null;
        UIMgr.instance.CloseAll();
        change();
    }

    /// <summary>Removes a view below the current one from the history, and ends it if it is still active.</summary>
    private void RemoveFromHistory(E_ViewStatus view)
    {
        foreach (var entry in historyList)
        {
            if (entry.view == view)
            {
                historyList.Remove(entry); // a TList can change while it is enumerated
                EndIfActive(entry, CurView);
            }
        }
    }

    /// <summary>Clears the history, and ends the views in it that are still active.</summary>
    private void ClearHistory(E_ViewStatus next)
    {
        foreach (var entry in historyList)
        {
            EndIfActive(entry, next);
        }
        historyList.Clear();
    }

    /// <summary>Ends a view that has stayed active below others. Does nothing for paused views.</summary>
    private static void EndIfActive(History entry, E_ViewStatus next)
    {
        var staysActiveBelowOthers = _steps.GetValueOrDefault(entry.view).Pause == null;
        if (staysActiveBelowOthers)
        {
            entry.onBack?.Invoke(next);
        }
    }
}
