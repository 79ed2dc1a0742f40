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

    private SceneController()
    {
    }

    public static E_ViewStatus CurView { get; private set; }

    /// <summary>The view before the last change.</summary>
    public static E_ViewStatus LastView { get; private set; }

    /// <summary>Enters the world map behind the main screen's clouds. Set while the main screen can do so.</summary>
    public Func<bool>? DoEnterWorldMap { get; set; }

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
        historyList.InsertHead(new History(view, onBack));
        BeforeEnterView(left, view);
        SetViewStatus(view);
        onEnter?.Invoke(left);
        return true;
    }

    /// <summary>Returns to the view before this one.</summary>
    public void Back()
    {
        if (_postponed != null)
        {
            _postponed = null; // it has ended before it was seen
            return;
        }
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
    }

    /// <summary>The player leaves the game: ends all views but the base, which <c>SysMgr</c> closes for good.</summary>
    public void CloseAll()
    {
        _postponed = null;
        if (Camera.Main != null)
        {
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

    /// <summary>The last full-screen panel has closed.</summary>
    internal void OnSceneSeen()
    {
        if (IsSceneSeen && _postponed is { } postponed)
        {
            postponed.Enter();
        }
    }

    /// <summary>
    /// Nothing lies behind the player any more. Views that stay when another is entered over them, like a visited base, end now.
    /// </summary>
    private void ForgetTheWay(E_ViewStatus next)
    {
        foreach (var entry in historyList)
        {
            if (_steps.GetValueOrDefault(entry.view).Leave == null)
            {
                entry.onBack?.Invoke(next);
            }
        }
        historyList.Clear();
    }
}
