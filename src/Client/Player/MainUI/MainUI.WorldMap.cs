using Vantor.Game.Map;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;
using Vantor.UI.WorldMap;

namespace Vantor.UI.Main;

/// <content>The part of the main screen that leads from the island to the maps and back. It shows only the controls that a map needs.</content>
public sealed partial class MainUI
{
    /// <summary>Seconds after a click in which the button to the world map ignores further clicks.</summary>
    private const double _clickTime = 0.5;

    /// <summary>The controls that the current map shows (true) or hides (false). Leaving the map reverts exactly these.</summary>
    private readonly Dictionary<SceneObject, bool> _uiStateDic = [];

    private SwitchButton _btnWorld = null!;

    private double _lastWorldClick = -_clickTime;

    /// <summary>The controls that are hidden while the player accepts duels or waits for opponents for the borderland.</summary>
    private SceneObject[] FeatureControls =>
        Array.ConvertAll(["GO_Quest_Team", "GO_TR", "GO_NormalShow", "GO_Friends", "GO_TeamCalls", "GO_Activity_Base"], (string control) => Controls.Get(control));

    private void InitWorldMap()
    {
        _btnWorld = Controls.Get<SwitchButton>("Btn_World");
        _btnWorld.onClick = OnBtnWorldClick;
        Controls.OnClick("Btn_Back", static () => OnBtnBackClick());
        SceneController.singleton.DoEnterWorldMap = DoEnterWorldMap;
        onClose += OnCloseWorldMap;
        if (SceneController.CurView == E_ViewStatus.WORLD)
        {
            ShowWorldUI();
        }
    }

    private void RegisterSysMsg_WorldMap()
    {
        this.Hear(SysMessageTypes.SMT_WorldMap_Enter, ShowWorldUI);
        this.Hear(SysMessageTypes.SMT_WorldMap_Exit, HideWorldUI);
        this.HearResult(SysMessageTypes.SMT_WorldMap_ShowFunctionUI, result => SetFuncUIVisible(result == 0)); // 1 if a menu of the map has opened, 0 if it has closed
        this.HearResult(SysMessageTypes.SMT_WorldMap_SetPvpState, result => PvpStateUI(result == 1)); // 1 if the player accepts duels
        this.Hear(SysMessageTypes.SMT_WorldMap_BorderlandMatch, () => PvpStateUI(BorderlandSys.GetInstance().isMatching));
    }

    /// <summary>Called when the main screen closes, not when the player leaves the world map.</summary>
    private void OnCloseWorldMap()
    {
        onClose -= OnCloseWorldMap;
        SceneController.singleton.DoEnterWorldMap = null;
    }

    /// <summary>Brings the player to the world map or back. Always returns false: the switch turns only when the player has arrived.</summary>
    private bool OnBtnWorldClick()
    {
        if (CheckFeatureOrExplain(Feature.WorldMap) && !IsMapChangeBlocked(showTips: true) && Time.Now - _lastWorldClick >= _clickTime)
        {
            _lastWorldClick = Time.Now;
            if (SceneController.CurView is E_ViewStatus.HOME or E_ViewStatus.LOGIN) // LOGIN until the player has entered a view
            {
                LeaveIsland();
            }
            else
            {
                ReturnToIsland();
            }
        }
        return false;
    }

    /// <summary>Whether the player can't enter or leave the world map, because of duels or the borderland.</summary>
    internal static bool IsMapChangeBlocked(bool showTips) =>
        WorldUIUtil.singleton.IsPVP(PlayerSys.OwnId, showTips) || WorldUIUtil.singleton.IsBorderlandMatching(showTips);

    private void LeaveIsland()
    {
        if (MultiDungeonSys.GetInstance().dungeonId is >= 0 and var dungeon) // the player is in a team dungeon, and has only visited the island
        {
            SceneController.singleton.EnterMultiDungeon(dungeon);
            return;
        }
        DoEnterWorldMap();
    }

    private void ReturnToIsland()
    {
        if (SceneController.CurView == E_ViewStatus.TEAM_DUNGEON)
        {
            SceneController.singleton.Back();
        }
        if (SceneController.CurView == E_ViewStatus.WORLD) // also after leaving a dungeon that was entered from the world map
        {
            if (CameraMove.GetInstance().LoadingSetHome(Enter)) // false if another transition is already running
            {
                HideMainUI();
                WorldMapCameraImpl.GetInstance().cameraCtrl.FadeOut();
            }
        }

        static void Enter()
        {
            if (SceneController.LastView == E_ViewStatus.HOME)
            {
                SceneController.singleton.Back(); // the view before the map was the island
                return;
            }
            SceneController.singleton.EnterHome(); // also clears the history of the views in between
        }
    }

    /// <summary>
    /// Opens the world map behind clouds. If the map can't be opened, tells the player. Returns false if another change of the scene is under way.
    /// </summary>
    private bool DoEnterWorldMap()
    {
        if (SceneController.CurView != E_ViewStatus.WORLD && CameraMove.GetInstance().HasPendingChange)
        {
            return false;
        }
        UIMgr.instance.CloseAll(); // a full-screen panel would cover the map
        if (SceneController.CurView == E_ViewStatus.WORLD)
        {
            return true;
        }
        SceneController.singleton.BeginSceneLoading();
        HideMainUI();
        if (!CameraMove.GetInstance().LoadingSetFunction(Enter, cameraAnim: true))
        {
            SceneController.singleton.SceneLoadingFailed();
            ShowMainUI();
            return false;
        }
        return true;

        void Enter()
        {
            const int mapFailedText = 400030;
            if (SceneController.CurView != E_ViewStatus.SCENE_LOADING)
            {
                return; // a battle has started in the meantime
            }
            if (SceneController.singleton.EnterWorldMap())
            {
                return;
            }
            SceneController.singleton.SceneLoadingFailed();
            ShowMainUI();
            CameraMove.GetInstance().OverLoading(); // opens the clouds
            Log.Warning("The world map doesn't open");
            MessagePanelMgr.GetInstance().ShowSingleConfirmPanel(Text(mapFailedText), static (_, _, _) =>
            {
                MapSys.GetInstance().RequestMapCastleState(); // asks the server again to put the island on the map
                CameraMove.GetInstance().ResetWorldLoading(); // moves the camera back down to the island
            });
        }
    }

    /// <summary>Leaves the map of the guild boss, the borderland or the guild hunt. Returns false if the player isn't on such a map.</summary>
    internal static bool OnBtnBackClick()
    {
        const int leaveBossQuestionText = 80085;
        const int leaveBorderlandQuestionText = 310007;
        switch (SceneController.CurView)
        {
            case E_ViewStatus.GUILD_BOSS:
                AskToLeave(leaveBossQuestionText, GuildBossSys.GetInstance().RequestExitGuildBoss);
                break;
            case E_ViewStatus.BORDERLAND:
                AskToLeave(leaveBorderlandQuestionText, BorderlandSys.GetInstance().RequestExit);
                break;
            case E_ViewStatus.GUILDHUNTING:
                GuildHuntingSys.GetInstance().RequestExitScene();
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>Asks a question that has only one button, which leaves the map.</summary>
    private static void AskToLeave(int question, Action leave) => MessagePanelMgr.GetInstance().Ask(Text(question), leave, isSingle: true);

    private void ShowWorldUI()
    {
        _BuildingButtonMgr.CloseBuildingButton();
        SetWorldUIState();
        foreach (var (control, isShown) in _uiStateDic)
        {
            control.SetActive(isShown);
        }
        _btnWorld.SwitchState(true); // the button now leads back to the island
    }

    private void HideWorldUI()
    {
        foreach (var (control, isShown) in _uiStateDic)
        {
            control.SetActive(!isShown);
        }
        _btnWorld.SwitchState(false);
        SetFuncUIVisible(true); // the bars with buttons, which a menu of the map may have hidden
    }

    /// <summary>Determines which controls the current map shows and hides.</summary>
    private void SetWorldUIState()
    {
        _uiStateDic.Clear();
        RecordState(isShown: false, Controls.Get("Btn_Building"), GO_Base);
        RecordState(isShown: true, Controls.Get("GO_Base_World"));
        var map = WorldMapSystem.Instance.currentMap;
        if (map is MainMap && IsMapChangeBlocked(showTips: false))
        {
            RecordState(isShown: false, FeatureControls);
        }
        if (map is GuildBossMap or BorderlandMap or GuildHuntingMap)
        {
            RecordState(isShown: false, FeatureControls);
            RecordState(isShown: false, Controls.Get("Button_Power"), Controls.Get("GO_Right"));
            RecordState(isShown: true, Controls.Get("Btn_Back"));
        }
        if (map is GuildHuntingMap)
        {
            _uiStateDic.Remove(Controls.Get("GO_Quest_Team")); // stays as it is, since teams hunt together
            _uiStateDic.Remove(Controls.Get("GO_TeamCalls"));
        }
    }

    /// <summary>Hides or shows the <see cref="FeatureControls"/>.</summary>
    private void PvpStateUI(bool isPvp)
    {
        isPvp &= _btnWorld.isOn; // a slow server can answer when the player has already left the map. The island keeps its buttons
        foreach (var control in FeatureControls)
        {
            control.SetActive(!isPvp);
            _uiStateDic.Remove(control);
        }
        if (isPvp)
        {
            RecordState(isShown: false, FeatureControls);
        }
    }

    private void RecordState(bool isShown, params ReadOnlySpan<SceneObject> controls)
    {
        foreach (var control in controls)
        {
            _uiStateDic[control] = isShown;
        }
    }
}
