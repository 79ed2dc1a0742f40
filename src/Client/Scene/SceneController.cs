using GameUtils;
using Vantor.Game.Map;
using Utils.Collections;

namespace Vantor.Controller.Scene;

/// <summary>
/// Decides which view of the game is live: the base, the world map, a battle. It remembers the way there, and runs the steps
/// that end the view left and set up the new one.
/// </summary>
public sealed partial class SceneController : Singleton<SceneController>
{
    public const E_ViewStatus DefaultView = E_ViewStatus.LOGIN;

    /// <summary>The newest view first.</summary>
    private readonly TList<History> historyList = new();

    private E_ViewStatus Loading_LastView;

    /// <summary>What was to be entered while a full-screen panel hid the scene. The servers may have moved the player already.</summary>
    private (E_ViewStatus View, Action Enter)? _postponed;

    /// <summary>What the servers have opened or closed while the player was in a battle.</summary>
    private (E_ViewStatus View, Action Change)? _afterBattle;

    private SceneController()
    {
    }

    public static E_ViewStatus CurView { get; private set; }

    /// <summary>The view before the last change.</summary>
    public static E_ViewStatus LastView { get; private set; }

    /// <summary>Enters the world map behind the main screen's clouds. Set while the main screen can do so.</summary>
    public Func<bool>? DoEnterWorldMap { get; set; }

    internal static bool IsInBattle => CurView is E_ViewStatus.BATTLE_A or E_ViewStatus.BATTLE_ARENA;

    private static bool IsSceneSeen => Camera.Main is var camera && camera != null && camera.CullingMask != 0;

    public override void OnSingletonInit()
    {
        base.OnSingletonInit();
        ProcessWide.OnForget(static () => (CurView, LastView) = (E_ViewStatus.eNONE, E_ViewStatus.eNONE));
        SetViewStatus(DefaultView);
    }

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
    /// Goes to another view. While a full-screen panel hides the scene, nothing changes yet: the last such request follows when
    /// the scene is seen again.
    /// </summary>
    /// <param name="onEnter">Sets the view up; told the view left.</param>
    /// <param name="onBack">Ends the view when the history leaves it; told the view that comes next.</param>
    /// <returns>False when the view hasn't been entered now.</returns>
    public bool Enter(E_ViewStatus view, Action<E_ViewStatus>? onEnter, Action<E_ViewStatus>? onBack)
    {
        _postponed = null;
        if (view == CurView)
        {
            return false;
        }
        if (!IsSceneSeen)
        {
            _postponed = (view, () => Enter(view, onEnter, onBack));
            return false;
        }
        var left = historyList.HeadData.view;
        if (view == E_ViewStatus.HOME)
        {
            ForgetTheWay(view);
        }
        else
        {
            Forget(view); // each lies in the history once
        }
        historyList.InsertHead(new History(view, onBack));
        BeforeEnterView(left, view);
        SetViewStatus(view);
        onEnter?.Invoke(left);
        return true;
    }

    /// <summary>Ends this view, wherever it lies. Nothing if it isn't there, or if it hasn't been seen yet.</summary>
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
        if (view == CurView)
        {
            Back();
        }
        else
        {
            Forget(view);
        }
    }

    /// <summary>The battle is over, of whichever kind it was.</summary>
    public void LeaveBattle()
    {
        Leave(E_ViewStatus.BATTLE_A);
        Leave(E_ViewStatus.BATTLE_ARENA);
    }

    /// <summary>Returns to the view before this one, the way the player came. Whoever ends a view says which: <see cref="Leave"/>.</summary>
    public void Back()
    {
        var left = historyList.HeadData;
        if (historyList.Count < 2 || left.view != CurView)
        {
            return;
        }
        historyList.RemoveHead();
        var view = historyList.HeadData.view;
        SetViewStatus(view);
        left.onBack?.Invoke(view);
        AfterExitView(view, left.view);
        MainThread.Post(OnSceneSeen); // first a battle's end may lead back to its page
    }

    /// <summary>The player leaves the game: ends all views but the base, which <c>SysMgr</c> closes for good.</summary>
    public void CloseAll()
    {
        _postponed = _afterBattle = null;
        if (Camera.Main != null)
        {
            CloudPlayer.GetInstance().RemoveSearchCloud(); // else it would wait for ever for clouds that close no more
            CameraMove.GetInstance().EndLoading();
        }
        while (historyList.Count > 0)
        {
            var left = historyList.HeadData;
            historyList.RemoveHead();
            if (left.view != E_ViewStatus.HOME)
            {
                left.onBack?.Invoke(E_ViewStatus.eNONE);
            }
        }
        CurView = E_ViewStatus.eNONE;
    }

    /// <summary>A view is being loaded; until it stands, none is live.</summary>
    public void BeginSceneLoading()
    {
        Loading_LastView = CurView;
        CurView = E_ViewStatus.SCENE_LOADING;
    }

    public void SceneLoadingFailed() => CurView = Loading_LastView;

    /// <summary>The last full-screen panel has closed, or the player is back from a battle: what had to wait follows.</summary>
    internal void OnSceneSeen()
    {
        if (IsSceneSeen && _postponed is { } postponed)
        {
            postponed.Enter();
        }
        if (!IsInBattle && _afterBattle is { } waiting)
        {
            AfterBattle(waiting.View, waiting.Change);
        }
    }

    /// <summary>The servers have moved the player. A battle isn't interrupted; pages close, since they would hide where he is.</summary>
    /// <param name="view">Where this leads.</param>
    private void AfterBattle(E_ViewStatus view, Action change)
    {
        if (IsInBattle)
        {
            _afterBattle = (view, change);
            return;
        }
        _afterBattle = null;
        UIMgr.instance.CloseAll();
        change();
    }

    /// <summary>Takes a view that lies below out of the history.</summary>
    private void Forget(E_ViewStatus view)
    {
        foreach (var entry in historyList)
        {
            if (entry.view == view)
            {
                historyList.Remove(entry);
                EndBelow(entry, CurView);
            }
        }
    }

    /// <summary>Nothing lies behind the player any more.</summary>
    private void ForgetTheWay(E_ViewStatus next)
    {
        foreach (var entry in historyList)
        {
            EndBelow(entry, next);
        }
        historyList.Clear();
    }

    /// <summary>Views that stay when another is entered over them, like a visited base, end only now.</summary>
    private static void EndBelow(History entry, E_ViewStatus next)
    {
        if (_steps.GetValueOrDefault(entry.view).Leave == null)
        {
            entry.onBack?.Invoke(next);
        }
    }
}
