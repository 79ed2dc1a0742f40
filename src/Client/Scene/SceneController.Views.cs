using Assets.Scripts.Sys.Guild;
using Vantor.Battle;
using Vantor.Controller.Sound;
using Vantor.Data.Config;
using Vantor.Game.Map;
using Vantor.Sys.WorldMap;
using Vantor.UI.KingExp;
using Vantor.UI.Main.Guild;

namespace Vantor.Controller.Scene;

/// <content>How each view is entered, left, and entered again when the player returns to it.</content>
public sealed partial class SceneController
{
    private const short _homeMap = 1;
    private const int _homeMusic = 1;
    private const int _expeditionMusic = 5;

    /// <summary>
    /// For each view, what happens when another view opens on top of it (Pause), and when the player returns to it (Resume). Views without Pause stay
    /// active below the new view.
    /// </summary>
    private static readonly Dictionary<E_ViewStatus, (Action<E_ViewStatus>? Pause, Action<E_ViewStatus>? Resume)> _steps = new()
    {
        [E_ViewStatus.HOME] = (_ExitHome, static _ => _EnterHome()),
        [E_ViewStatus.WORLD] = (_ExitWorldMap, _EnterWorldMap),
        [E_ViewStatus.GUILD_BUILDING] = (_ExitGuildBuilding, static _ => _EnterGuildBuilding(GuildBuildingSys.EditedLayout)),
        [E_ViewStatus.KING_EXPEDITION] = (null, static _ => _EnterKingExpedition()),
        [E_ViewStatus.LAYOUT_MANAGER] = (null, static _ => singleton.Back()), // the player never returns to the editor
        [E_ViewStatus.TEAM_DUNGEON] = (_ExitMultiDungeon, static _ => _EnterMultiDungeon(MultiDungeonSys.GetInstance().dungeonId)),
        [E_ViewStatus.GUILD_BOSS] = (_ExitGuildBoss, _EnterGuildBoss),
        [E_ViewStatus.BORDERLAND] = (_ExitBorderLand, _EnterBorderLand),
        [E_ViewStatus.GUILDHUNTING] = (_ExitGuildHunting, _EnterGuildHunting),
        [E_ViewStatus.NEWGUIDE_MAP] = (_ExitNewGuideMap, _EnterNewGuideMap),
    };

    /// <summary>Moves the sound listener to its usual point between the camera and the ground.</summary>
    public void SetSetCameraAudioDistance() =>
        CameraMove.GetInstance().SetCameraAudioDistance(ParameterMgr.GetInstance().GetParameterGruopMgr().Global.WwiseListenerPos);

    public void EnterHome() => Enter(E_ViewStatus.HOME, static _ => _EnterHome(), _ExitHome);

    /// <summary>Enters another player's island.</summary>
    public void EnterVisitor() => Enter(E_ViewStatus.VISITOR, static _ => _EnterVisitor(), _ExitVisitor);

    /// <summary>Opens the screen of the expedition.</summary>
    public void EnterKingExpedition() =>
        Enter(E_ViewStatus.KING_EXPEDITION, static _ => _EnterKingExpedition(), _ExitKingExpedition);

    /// <summary>Enters the world map. Returns false if that isn't possible now; a caller that has begun to load the map must undo that.</summary>
    public bool EnterWorldMap()
    {
        if (CurView == E_ViewStatus.WORLD || !MainMapSys.GetInstance().CheckCanEnter())
        {
            return false;
        }
        var isEntered = Enter(E_ViewStatus.WORLD, _EnterWorldMap, _ExitWorldMap);
        _postponed = null; // otherwise the map would open later, after the caller has undone its changes
        return isEntered;
    }

    /// <summary>Enters the world map, after the server has moved the player there.</summary>
    public void ReturnToWorldMap() => ChangeViewAfterBattle(E_ViewStatus.WORLD, () => Enter(E_ViewStatus.WORLD, _EnterWorldMap, _ExitWorldMap));

    /// <summary>Enters a battle. If the player is already in a battle, the new one replaces it.</summary>
    public void EnterBattle(E_CombatType combatType)
    {
        var kind = BattleKinds.Of(combatType);
        if (kind.HasArenaView)
        {
            SetSetCameraAudioDistance();
            Enter(E_ViewStatus.BATTLE_ARENA, _ => _EnterBattle(kind, otherBattleView: E_ViewStatus.BATTLE_A), _ExitArenaBattle);
        }
        else
        {
            if (!kind.KeepsPanels || !IsSceneVisible)
            {
                UIMgr.instance.CloseAll(); // Enter waits while a full-screen panel is open
            }
            // BATTLE_A is the view of all other battles.
            Enter(E_ViewStatus.BATTLE_A, _ => _EnterBattle(kind, otherBattleView: E_ViewStatus.BATTLE_ARENA), null);
        }
    }

    /// <summary>Enters the territory of the player's guild.</summary>
    /// <param name="MapId">Not used.</param>
    /// <param name="LayoutId">Id of the layout to show; -1 for the one in use.</param>
    public void EnterGuildBuilding(int MapId, int LayoutId) =>
        Enter(E_ViewStatus.GUILD_BUILDING, _ => _EnterGuildBuilding(LayoutId), _ExitGuildBuilding);

    /// <summary>Enters the view in which the player edits a layout of the island.</summary>
    /// <param name="MapId">Id of the island's surroundings in MapRes.json.</param>
    public void EnterLayoutManager(int MapId) =>
        Enter(E_ViewStatus.LAYOUT_MANAGER, _ => _EnterLayoutManager(MapId), _ExitLayoutManager);

    public void EnterGuildBoss() => EnterBehindClouds(E_ViewStatus.GUILD_BOSS, _EnterGuildBoss, _ExitGuildBoss);

    public void EnterBorderland() =>
        ChangeViewAfterBattle(E_ViewStatus.BORDERLAND, () => EnterBehindClouds(E_ViewStatus.BORDERLAND, _EnterBorderLand, _ExitBorderLand));

    public void EnterGuildHunting() =>
        ChangeViewAfterBattle(E_ViewStatus.GUILDHUNTING, () => EnterBehindClouds(E_ViewStatus.GUILDHUNTING, _EnterGuildHunting, _ExitGuildHunting));

    public void LeaveGuildBoss() => LeaveMap(E_ViewStatus.GUILD_BOSS, GuildBossSceneController.GetInstance().LeaveScene);

    public void LeaveBorderLand() => LeaveMap(E_ViewStatus.BORDERLAND, BorderlandSceneController.GetInstance().LeaveScene);

    public void LeaveGuildHunting() => LeaveMap(E_ViewStatus.GUILDHUNTING, GuildHuntingSceneController.GetInstance().LeaveScene);

    /// <summary>Enters a dungeon from any view. The history then only contains the island and the dungeon.</summary>
    public void EnterMultiDungeon(int dungeonId) => ChangeViewAfterBattle(E_ViewStatus.TEAM_DUNGEON, () =>
    {
        _postponed = null;
        if (MultiDungeonSys.GetInstance().dungeonId == dungeonId)
        {
            EnterNow(); // the map was kept, so nothing needs to be loaded
            return;
        }
        ChangeBehindClouds(E_ViewStatus.TEAM_DUNGEON, EnterNow);

        void EnterNow()
        {
            EndAllViews(E_ViewStatus.TEAM_DUNGEON);
            historyList.InsertHead(new History(E_ViewStatus.HOME, _ExitHome));
            historyList.InsertHead(new History(E_ViewStatus.TEAM_DUNGEON, _ExitMultiDungeon));
            _EnterMultiDungeon(dungeonId);
            SetViewStatus(E_ViewStatus.TEAM_DUNGEON);
        }
    });

    /// <summary>Leaves the dungeon for the world map. Called when the server has removed the player, which it may report twice.</summary>
    public void LeaveMultiDungeon()
    {
        if (MultiDungeonSys.GetInstance().map == null && !IsInHistory(E_ViewStatus.TEAM_DUNGEON))
        {
            Leave(E_ViewStatus.TEAM_DUNGEON); // cancels a dungeon that was postponed until the end of a battle
            return;
        }
        ChangeViewAfterBattle(E_ViewStatus.WORLD, () =>
        {
            historyList.Clear();
            historyList.InsertHead(new History(E_ViewStatus.HOME, _ExitHome));
            MultiDungeonSceneController.GetInstance().LeaveScene(E_ViewStatus.WORLD);
        });
    }

    /// <summary>Clears the history, and ends the current view and those that have stayed active below it.</summary>
    private void EndAllViews(E_ViewStatus next)
    {
        var current = historyList.HeadData.view;
        ClearHistory(E_ViewStatus.eNONE); // eNONE: the views end without clouds, because the next view already brings clouds
        BeforeEnterView(current, next); // ends the current view, unless ClearHistory has done so
    }

    /// <summary>Pauses the previous view, unless it stays active below the next one.</summary>
    private static void BeforeEnterView(E_ViewStatus previous, E_ViewStatus next) => _steps.GetValueOrDefault(previous).Pause?.Invoke(next);

    /// <summary>Sets up a view to which the player returns.</summary>
    private static void AfterExitView(E_ViewStatus view, E_ViewStatus ended) => _steps.GetValueOrDefault(view).Resume?.Invoke(ended);

    /// <summary>Enters a view when clouds cover the screen, so that the previous view is visible until then.</summary>
    private void EnterBehindClouds(E_ViewStatus view, Action<E_ViewStatus> onEnter, Action<E_ViewStatus> onBack)
    {
        if (view != CurView)
        {
            ChangeBehindClouds(view, () => Enter(view, onEnter, onBack));
        }
    }

    /// <summary>Makes the change that leads to a view when clouds cover the screen. Does nothing if the clouds are already closing for this view.</summary>
    private void ChangeBehindClouds(E_ViewStatus view, Action change)
    {
        var camera = CameraMove.GetInstance();
        if (_comingView == view && camera.HasPendingChange)
        {
            return;
        }
        _postponed = null;
        _comingView = view;
        // Despite its name, false blocks all clicks. A click could lead to another view, although the server has already moved the player to this one.
        UIMgr.instance.SetBlocksRaycasts(false);
        if (!camera.LoadingSetFunction(ChangeNow, cameraAnim: true))
        {
            ChangeNow();
        }

        void ChangeNow()
        {
            UIMgr.instance.SetBlocksRaycasts(true); // allows clicks again
            if (_comingView == view) // the server may have closed the map in the meantime
            {
                _comingView = null;
                if (IsInBattle) // a battle has begun while the clouds were closing
                {
                    _afterBattle = (view, () => ChangeBehindClouds(view, change));
                    return;
                }
                change();
            }
        }
    }

    /// <summary>Leaves a map after the server has closed it or let the player go. Clouds hide this, unless another change uses them.</summary>
    private void LeaveMap(E_ViewStatus view, Action leaveScene)
    {
        if (CurView != view)
        {
            Leave(view);
            return;
        }
        if (!CameraMove.GetInstance().LoadingSetFunction(End, cameraAnim: false))
        {
            End();
        }

        void End()
        {
            if (IsInHistory(view)) // the server may have reported this twice
            {
                leaveScene();
                Leave(view);
            }
        }
    }

    private static void _EnterHome()
    {
        ShowWeather(true);
        SelfSceneController.GetInstance().OpenScene(_homeMap);
        SoundController.singleton.PlayBackground(_homeMusic);
        Post(SysMessageTypes.SMT_UI_ShowMainUI);
    }

    private static void _ExitHome(E_ViewStatus next)
    {
        SelfSceneController.GetInstance().CloseScene(closeGame: false);
        if (next != E_ViewStatus.GUILD_BOSS) // the main screen stays open there
        {
            Post(SysMessageTypes.SMT_UI_HideMainUI);
        }
    }

    private static void _EnterWorldMap(E_ViewStatus from)
    {
        ShowWeather(true);
        SoundController.singleton.BeginRecordBank(); // sounds that are loaded from now on are unloaded when the player leaves
        MainMapSceneController.GetInstance().OpenScene(from);
        SoundController.singleton.PlayWorldBackground((int)EWorldBackgroundSound.MainMap);
    }

    private static void _ExitWorldMap(E_ViewStatus next)
    {
        SoundController.singleton.ClearRecordBank();
        MainMapSceneController.GetInstance().CloseScene(next);
        Post(SysMessageTypes.SMT_UI_HideMainUI);
    }

    private static void _EnterVisitor()
    {
        ShowWeather(false);
        VisitorSceneController.GetInstance().OpenScene(_homeMap);
        SoundController.singleton.PlayBackground(_homeMusic);
    }

    /// <summary>Closes the visited island: behind clouds if possible, otherwise at once.</summary>
    private static void _ExitVisitor(E_ViewStatus next)
    {
        var visited = VisitorSceneController.GetInstance();
        if (!visited.IsOpen)
        {
            return;
        }
        visited.HideBuildings(); // the player's own buildings appear at once in the same places, before the clouds have closed
        var isClosedBehindClouds = CameraMove.CanReturnHomeFrom(next) && CameraMove.GetInstance().LoadingSetHome(visited.CloseScene, inAnyView: true);
        if (!isClosedBehindClouds)
        {
            visited.CloseScene();
        }
    }

    /// <param name="otherBattleView">The view for the other type of battles. If a battle is open there, it ends.</param>
    private static void _EnterBattle(BattleKind kind, E_ViewStatus otherBattleView)
    {
        singleton.Leave(otherBattleView);
        singleton.SetSetCameraAudioDistance();
        ShowWeather(false);
        SoundController.singleton.BeginRecordBank();
        SoundController.singleton.PlayBackground(kind.Music);
        // Moves the camera back to a battlefield that is already complete, because the previous view may have moved the camera away.
        if (Live is MapFight field)
        {
            field.ResumeCamera();
        }
    }

    private static void _ExitArenaBattle(E_ViewStatus next) => Post(SysMessageTypes.SMT_Arena_RefreshUIView);

    private static void _EnterGuildBuilding(int layoutId)
    {
        ShowWeather(false);
        UIMgr.instance.OpenPanel<GuildBuildingMain>();
        GuildBuildingSceneController.GetInstance().OpenScene(_homeMap, layoutId);
        SoundController.singleton.PlayBackground(_homeMusic);
    }

    private static void _ExitGuildBuilding(E_ViewStatus next) => GuildBuildingSceneController.GetInstance().CloseScene();

    private static void _EnterLayoutManager(int mapId)
    {
        ShowWeather(false);
        LayoutManagerSceneController.GetInstance().OpenScene(mapId);
        SoundController.singleton.PlayBackground(_homeMusic);
    }

    private static void _ExitLayoutManager(E_ViewStatus next) => LayoutManagerSceneController.GetInstance().CloseScene();

    private static void _EnterKingExpedition()
    {
        UIMgr.instance.OpenPanel<KingExpPanel>();
        SoundController.singleton.PlayBackground(_expeditionMusic);
    }

    private static void _ExitKingExpedition(E_ViewStatus next) => MapData.GetInstance().fightReturn = true; // makes the island create its objects again

    private static void _EnterMultiDungeon(int dungeonId)
    {
        ShowWeather(false);
        MultiDungeonSceneController.GetInstance().OpenScene(dungeonId);
        SoundController.singleton.PlayWorldBackground((int)EWorldBackgroundSound.DungeonMap);
    }

    private static void _ExitMultiDungeon(E_ViewStatus next) => MultiDungeonSceneController.GetInstance().CloseScene();

    private static void _EnterGuildBoss(E_ViewStatus from)
    {
        ShowWeather(false);
        GuildBossSceneController.GetInstance().OpenScene();
    }

    private static void _ExitGuildBoss(E_ViewStatus next) => GuildBossSceneController.GetInstance().CloseScene(next);

    private static void _EnterBorderLand(E_ViewStatus from)
    {
        ShowWeather(false);
        BorderlandSceneController.GetInstance().OpenScene();
    }

    private static void _ExitBorderLand(E_ViewStatus next) => BorderlandSceneController.GetInstance().CloseScene(next);

    private static void _EnterGuildHunting(E_ViewStatus from)
    {
        ShowWeather(false);
        GuildHuntingSceneController.GetInstance().OpenScene();
    }

    private static void _ExitGuildHunting(E_ViewStatus next) => GuildHuntingSceneController.GetInstance().CloseScene(next);

    /// <summary>Shows a map for the tutorial. The map isn't used yet.</summary>
    private static void _EnterNewGuideMap(E_ViewStatus from)
    {
        ShowWeather(false);
        NewGuideSceneController.GetInstance().OpenScene();
    }

    private static void _ExitNewGuideMap(E_ViewStatus next) => NewGuideSceneController.GetInstance().CloseScene();

    private static void ShowWeather(bool isOn) => CameraMove.GetInstance().SetCamMotionScreen(isOn);
}
