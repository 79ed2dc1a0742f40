using Vantor.Game.WorldMap;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.ChatFriend;
using Vantor.UI.Main.BuildingButton;

namespace Vantor.UI.WorldMap;

/// <summary>Handles taps on the map: sends the player's island there, and opens the menu of the tapped unit.</summary>
public sealed class WorldFunctionUIMgr
{
    /// <summary>Distance in screen points that a unit may be outside the screen before its menu closes.</summary>
    private const int _border = 50;

    /// <summary>NPCs with a higher <see cref="NPCInfo.SubType"/> have no menu. A tap only sends the player's island to them.</summary>
    private const int _maxSubTypeWithMenu = 900;

    private readonly ChosenRing _ring = new();

    /// <summary>The menus that were needed since the player has entered the map.</summary>
    private readonly Dictionary<Type, Function_Base> _menus = [];

    /// <summary>The buttons around a building of a guild's territory; null until the player enters a map.</summary>
    private BuildingButtonMgr? _guildButtonMgr;

    /// <summary>Shows the open menu around its unit; null until the player enters a map.</summary>
    private WorldFunctionUI? _funcUI;

    /// <summary>The list of units at the same place.</summary>
    private WorldSelectUnitUI? _selectUnitUI;

    /// <summary>The last tap on a single unit or on the water; null for none.</summary>
    private GestureInfo? _currentGesture;

    /// <summary>
    /// The last opened menu, even if it is closed by now; null after a tap that opened none. This menu is notified when the player's island arrives.
    /// </summary>
    private Function_Base? _curFunc;

    /// <summary>The map whose camera follows the unit of the open menu or buttons; null for none.</summary>
    private WorldMapLogic? _mapWithFollowingCamera;

    /// <summary>Begins when the menu closes by one of its buttons or because its unit is gone. Until it ends, a click was meant for the menu, not for the map.</summary>
    private ClickPause _closingPause;

    public Function_Player playerFunc => Menu<Function_Player>();

    public Function_NPC npcFunc => Menu<Function_NPC>();

    public Function_Monster monsterFunc => Menu<Function_Monster>();

    public Function_Treasure treasureFunc => Menu<Function_Treasure>();

    public Function_Monster_Guild guildMonsterFunc => Menu<Function_Monster_Guild>();

    public bool isShowFuncionUI => _funcUI != null && _funcUI.Owner.ActiveSelf;

    public bool isShowSelectUI => _selectUnitUI != null && _selectUnitUI.Owner.ActiveSelf;

    public bool isShowUI => isShowFuncionUI || isShowSelectUI;

    /// <summary>Whether the buttons of a guild's building are open.</summary>
    public bool AreGuildButtonsShown => _guildButtonMgr is { SelectedBuildingIndex: >= 0 };

    /// <summary>The tapped unit, which has a ring of light around it until its menu closes; null for none.</summary>
    public UnitView? curSelectUnitView
    {
        get;
        private set
        {
            field = value;
            _ring.Show(value);
        }
    }

    private static ulong _myUserID => PlayerSys.OwnId;

    private static MapBase Map => WorldMapSystem.Instance.currentMap!;

    private static Vector2Int _homeCellPos => Map.GetCellPosByServerWorldPos(PlayerSys.GetInstance().GetUserPos());

    private static UnitLayoutInfo _unitLayoutInfo => Map.logic.homeLayerLogic.unitLayoutInfo;

    /// <param name="topBase">Parent object of the menus.</param>
    public void OnWorldMapEnter(SceneObject topBase)
    {
        _guildButtonMgr ??= new BuildingButtonMgr(topBase.Transform, MainMapSceneController.GetInstance());
        var skins = ABResourcesFolder.GetInstance().UI.World.Prefab;
        if (_funcUI == null)
        {
            _funcUI = ResourcesManager.Instance.Instantiate(skins.WorldFunctionUI_prefab, topBase.Transform)!.AddComponent<WorldFunctionUI>();
            _funcUI.Owner.SetActive(false);
        }
        if (_selectUnitUI == null)
        {
            _selectUnitUI = ResourcesManager.Instance.Instantiate(skins.WorldSelectUnitUI_prefab, topBase.Transform)!.AddComponent<WorldSelectUnitUI>();
            _selectUnitUI.Owner.SetActive(false);
        }
        Map.LockCameraLookAtTarget(EUnitType.Home, _myUserID);
    }

    public void OnWorldMapExit()
    {
        HideUI();
        foreach (var menu in _menus.Values)
        {
            menu.FreeDate();
        }
        _menus.Clear();
        _currentGesture = null;
        _curFunc = null;
        EngineObject.Destroy(_funcUI == null ? null : _funcUI.Owner);
        EngineObject.Destroy(_selectUnitUI == null ? null : _selectUnitUI.Owner);
        _funcUI = null;
        _selectUnitUI = null;
    }

    /// <summary>Releases everything when the main screen is destroyed, including the buttons of guilds.</summary>
    public void Free()
    {
        _guildButtonMgr = null;
        OnWorldMapExit();
    }

    /// <summary>Keeps the unit of the open menu in its place on the screen. To be called every frame on a map.</summary>
    public void HoldCamera()
    {
        if (_funcUI != null && _funcUI.function is { } menu)
        {
            HoldCamera(menu);
        }
    }

    private void HoldCamera(Function_Base menu)
    {
        if (menu is { unitLogic.data: { } unit } && !IsOutOfScreen(unit.worldPos))
        {
            HoldCamera(unit, unit.worldPos);
        }
    }

    private void HoldCamera(UnitData unit, Vector3 point)
    {
        if (_mapWithFollowingCamera == null)
        {
            _mapWithFollowingCamera = Map.logic;
            _mapWithFollowingCamera.HoldCamera(unit, point);
        }
    }

    private void ReleaseCamera()
    {
        _mapWithFollowingCamera?.ReleaseCamera();
        _mapWithFollowingCamera = null;
    }

    /// <summary>
    /// Updates the open menu, and closes it when its unit is gone or out of sight. Ignores a menu that has opened after a jump. To be called every frame
    /// on the world map, in team dungeons and in the borderland.
    /// </summary>
    public void OnUpdate()
    {
        if (_funcUI != null && _funcUI.function is { unitLogic.data: { } unit, openSource: not OpenSource.OtherUI } menu)
        {
            var isOut = IsOutOfScreen(unit.worldPos);
            menu.Update(isOut);
            if (isOut || WorldMapSystem.Instance.GetUnitLogic(menu.unitType, menu.unitId) == null)
            {
                _closingPause = isOut ? default : ClickPause.Begin(); // after scrolling away, the player can tap the map at once
                HideFuncUI();
                return;
            }
        }
        if (AreGuildButtonsShown && _currentGesture is { unitType: EUnitType.Guild, id: var guild, worldPos: var building })
        {
            if (FindGuild(guild) != null && !IsOutOfScreen(building))
            {
                _guildButtonMgr?.ResetBuildingButtonPosition();
                return;
            }
            HideGuildButtons();
        }
    }

    /// <summary>Handles a tap on a unit or on the water. While the player accepts duels (IsPVP), the player's island can't move.</summary>
    public void OnGesture(OpenSource source, GestureInfo tap)
    {
        if (!_closingPause.IsOver)
        {
            return;
        }
        if (TeamController.singleton.IsTeamFollowState(_myUserID))
        {
            if (tap.unitType == EUnitType.None)
            {
                Toast(SharedTexts.CantSailWhileFollowing);
            }
            return;
        }
        var isOther = tap.unitType != EUnitType.None && tap.id != _myUserID;
        if (WorldUIUtil.singleton.IsBorderlandMatching(showTips: true) || (isOther && WorldUIUtil.singleton.IsPVP(_myUserID, showTips: true)))
        {
            return;
        }
        _curFunc = null;
        if (_currentGesture != null)
        {
            HideGuildButtons();
        }
        if (tap.cellUnits.Count > 1)
        {
            SelectMuiltUnit(tap);
            return;
        }
        SelectSingleUnit(source, tap);
    }

    /// <summary>Closes the menu, the list of units at the same place, and the buttons of a guild's building. Returns false if nothing was open.</summary>
    public bool HideUI() => HideFuncUI() | HideSelectUnitUI() | HideGuildButtons();

    /// <summary>
    /// Closes what <see cref="HideUI"/> closes, and cancels what the menu would do when the player's island arrives, such as an attack. Returns false
    /// if nothing was open.
    /// </summary>
    public bool CancelMenu()
    {
        if (!HideUI())
        {
            return false;
        }
        _curFunc = null;
        return true;
    }

    /// <summary>
    /// Called when the player's island has sailed to its target. If a panel has sent the island to a unit, the arrival's value is the unit's id in the NPC
    /// table. After a tap on the map, the value is 0.
    /// </summary>
    public void OnHomeMoveArrived(PathData.ArrivedAttachment arrival)
    {
        if (arrival is { flag: EPathSource.ToNPC, value: not 0 })
        {
            _currentGesture = null; // the last tap has nothing to do with this arrival
        }
        _curFunc?.OnMoveArrived(arrival.flag);
        if (_funcUI != null && _funcUI.function == null && !AreGuildButtonsShown && arrival is { flag: EPathSource.ToTarget, value: not 0 })
        {
            OpenNearestMenu(arrival.value);
        }
    }

    /// <summary>Opens the menu of the unit that the player's island has jumped to.</summary>
    public void OnHomeTransferArrived(PathData.ArrivedAttachment arrival)
    {
        HideUI(); // the unit of the open menu or buttons is now far away
        if (arrival.value == 0)
        {
            return;
        }
        _currentGesture = null;
        if (arrival.flag is EPathSource.ToTransferMonster or EPathSource.ToTransferNpc)
        {
            InitFuncUI(arrival.flag == EPathSource.ToTransferMonster ? monsterFunc : npcFunc, OpenSource.OtherUI, EUnitType.None, 0, arrival.value);
        }
    }

    /// <summary>Called when the player has begun or stopped accepting duels.</summary>
    public void OnPvpStateSet(bool isPvp)
    {
        if (!isPvp)
        {
            return;
        }
        if (playerFunc.isSendPvpInChat)
        {
            var player = PlayerSys.GetInstance().GetPlayerData();
            var link = ChatMsgFactory.GetHrefCode(HrefType.PK, player.Name, player.Level.ToString(), player.PosX.ToString(), player.PosY.ToString());
            ChatSys.GetInstance().RequestSendMsg((int)ChannelType.World, targetUserId: 0, link, ChatMsgType.Herf);
        }
        playerFunc.StartPkCD(); // the time until the player can begin to accept duels again
    }

    /// <summary>Called when the search for opponents has ended, because an opponent was found or the player has cancelled it.</summary>
    public void OnBorderlandMatchCancel() => npcFunc.StartBorderlandCD(); // the time until the next search

    /// <summary>Opens the menu of the nearest lord, treasure or guard of a treasure with this id in the NPC table.</summary>
    private void OpenNearestMenu(int npcId)
    {
        var nearest = new[] { EUnitType.TreasureNpc, EUnitType.TreasureMonster, EUnitType.LordMonster }
            .SelectMany(static type => Map.data.homeLayerData.GetUnitDatas(type)).Where(unit => UnitLayoutInfo.GetNpcId(unit) == npcId)
            .MinBy(static unit => Vector2.Distance(new Vector2(unit.cellPos.x, unit.cellPos.y), new Vector2(_homeCellPos.x, _homeCellPos.y)));
        if (nearest != null && GetMenu(nearest.uType) is { } menu)
        {
            InitFuncUI(menu, OpenSource.Click, nearest.uType, nearest.id, extraId: 0);
        }
    }

    private static bool IsOutOfScreen(Vector3 point) => WorldUIUtil.singleton.IsOutOfScreen(Camera.Main!.WorldToScreenPoint(point), _border);

    /// <summary>Opens the list of units at the tapped place, so that the player can choose one.</summary>
    private void SelectMuiltUnit(GestureInfo tap)
    {
        HideFuncUI();
        _selectUnitUI.IfThere(list => list.Show([.. tap.cellUnits]));
    }

    private void SelectSingleUnit(OpenSource source, GestureInfo tap)
    {
        if (tap.unitType == EUnitType.None && isShowUI)
        {
            HideUI();
            return;
        }
        HideFuncUI();
        curSelectUnitView = WorldMapSystem.Instance.GetUnitLogic(tap.unitType, tap.id)?.view;
        if (tap.unitType == EUnitType.Guild)
        {
            OnClickGuild(tap);
        }
        else if (tap.unitType != EUnitType.None)
        {
            OnClickUnit(source, tap);
        }
        else if (!WorldUIUtil.singleton.IsPVP(_myUserID, showTips: true))
        {
            WorldUIUtil.singleton.MoveToTargetPos(tap.worldPos, EPathSource.ToTarget);
        }
        _currentGesture = tap;
    }

    /// <summary>Sends the player's island to the tapped unit, and opens the unit's menu.</summary>
    private void OnClickUnit(OpenSource source, GestureInfo tap)
    {
        var isOwn = tap.unitType.IsOwnIsland(tap.id);
        if (isOwn && SceneController.CurView != E_ViewStatus.WORLD)
        {
            return;
        }
        if (!isOwn && FindPlaceBeside(tap) is { } cell && cell != _homeCellPos)
        {
            WorldUIUtil.singleton.MoveToTargetPos(cell, GetPurpose(tap.unitType));
        }
        if (GetMenu(tap.unitType) is { } menu && !IsWithoutMenu(tap))
        {
            InitFuncUI(menu, source, tap.unitType, tap.id, extraId: 0);
        }
    }

    private void OnClickGuild(GestureInfo tap)
    {
        if (FindGuild(tap.id) is { } guild)
        {
            var buildingId = ((int)tap.id * MainMapSceneController.GuildFactor) + tap.extraId; // the guild's id, followed by the building's index
            _guildButtonMgr?.ShowBuildingButton(buildingId, BuildingButtonType.Guild_BuildingFunction, follow: true);
            if (AreGuildButtonsShown) // false if the guild has no such building
            {
                WorldFunctionUI.SetMainButtonsHidden(isHidden: true);
                HoldCamera(guild.data, tap.worldPos with { Y = guild.data.worldPos.Y }); // otherwise the buttons would move away while the player's island sails
            }
        }
    }

    private static UnitLogic? FindGuild(ulong id) => Map.logic.guildLayerLogic.GetUnitLogic(EUnitType.Guild, id);

    /// <summary>Returns the cell beside the tapped unit to which the player's island can go; null for none.</summary>
    private static Vector2Int? FindPlaceBeside(GestureInfo tap)
    {
        if (tap.unitType == EUnitType.Home)
        {
            return _unitLayoutInfo.GetApprochPos_Player(tap.id, out var beside) ? beside : null;
        }
        if (!_unitLayoutInfo.GetApproachPos_NPC(tap.unitType, tap.id, out var cell))
        {
            return null;
        }
        var home = PlayerSys.GetInstance().GetUserPos();
        // Monsters can always be reached. For NPCs, GetNearestValidPoint returns the island's own position if the island can't get nearer.
        var isReachable = tap.unitType.isTargetType(EUnitType.Monster) || Map.GetNearestValidPoint(home, Map.GetServerWorldPosByHomePos(cell)) != home;
        return isReachable ? cell : null;
    }

    private static EPathSource GetPurpose(EUnitType type) => type switch
    {
        EUnitType.Home => EPathSource.ToHome,
        EUnitType.TreasureNpc => EPathSource.ToTreasure,
        EUnitType.NormalNpc or EUnitType.SiegeNpc => EPathSource.ToNPC,
        _ => EPathSource.ToMonster,
    };

    private static bool IsWithoutMenu(GestureInfo tap) => tap.unitType is EUnitType.NormalNpc or EUnitType.SiegeNpc &&
        SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(WorldUIUtil.singleton.GetNpcId(tap.unitType, tap.id)) is { Type: Function_NPC.PersonType, SubType: > _maxSubTypeWithMenu };

    /// <summary>Returns the menu for a kind of unit; null if the kind has none.</summary>
    private Function_Base? GetMenu(EUnitType type) => type switch
    {
        EUnitType.Home => playerFunc,
        EUnitType.NormalNpc or EUnitType.SiegeNpc => npcFunc,
        EUnitType.TreasureNpc => treasureFunc,
        _ when type.isTargetType(EUnitType.Monster) => SceneController.CurView == E_ViewStatus.GUILD_BOSS ? guildMonsterFunc : monsterFunc,
        _ => null,
    };

    private T Menu<T>() where T : Function_Base, new()
    {
        if (!_menus.TryGetValue(typeof(T), out var menu))
        {
            _menus[typeof(T)] = menu = new T();
        }
        return (T)menu;
    }

    /// <summary>Opens a menu if its unit is on the map. The menu of a besieged NPC opens in any case, since it only leads to a panel.</summary>
    /// <param name="extraId">After a jump, the unit's id in the NPC table, because type and id aren't known; otherwise 0.</param>
    private void InitFuncUI(Function_Base menu, OpenSource source, EUnitType type, ulong id, int extraId)
    {
        if (source != OpenSource.SelectUnitUI)
        {
            HideSelectUnitUI();
        }
        if (source == OpenSource.OtherUI) // the player's island has jumped to the unit
        {
            menu.InitData(source, extraId);
        }
        else
        {
            menu.InitData(source, type, id);
        }
        if (menu.unitLogic != null || menu.unitType == EUnitType.SiegeNpc)
        {
            ShowFuncUI(menu);
            _curFunc = menu;
        }
    }

    private void ShowFuncUI(Function_Base menu)
    {
        if (_funcUI != null)
        {
            HoldCamera(menu);
            _funcUI.Show(menu, _ring);
            menu.ToDoCloseUI = () =>
            {
                _closingPause = ClickPause.Begin();
                HideUI();
            };
            menu.ToDoRefreshUI = _funcUI.RefreshUI;
        }
    }

    /// <summary>Closes the menu. Returns whether it was open.</summary>
    private bool HideFuncUI()
    {
        var wasShown = isShowFuncionUI;
        curSelectUnitView = null;
        ReleaseCamera();
        if (wasShown)
        {
            _funcUI!.Hide();
        }
        return wasShown;
    }

    private bool HideSelectUnitUI() => _selectUnitUI != null && _selectUnitUI.Hide();

    /// <summary>Closes the buttons of a guild's building. Returns whether they were open.</summary>
    private bool HideGuildButtons()
    {
        if (!AreGuildButtonsShown)
        {
            return false;
        }
        _guildButtonMgr!.CloseBuildingButton();
        WorldFunctionUI.SetMainButtonsHidden(isHidden: false);
        ReleaseCamera();
        return true;
    }
}
