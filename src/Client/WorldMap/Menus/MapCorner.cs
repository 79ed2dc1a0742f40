using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.ChatFriend;
using Vantor.UI.World;
using Vantor.UI.WorldMap;

namespace Vantor.UI.Main;

/// <summary>The part of the main screen for maps: the menus of units, the labels over units, and the arrow to the player's island.</summary>
public sealed class MapCorner : MainCorner
{
    private readonly WorldFunctionUIMgr _worldFunctionUI = new();
    private readonly WorldMapIndicatorMgr _indicator = new();

    /// <summary>
    /// Whether the main screen's buttons are hidden because the stickers, a unit's menu, the list of units at one place or the buttons of a guild's
    /// building are open.
    /// </summary>
    internal static bool HidesMainButtons => UIMgr.instance.PanelOpened<WorldSelectEmojiUI>()
        || Scene.FindAll<MapCorner>().Exists(static corner => corner._worldFunctionUI.isShowUI || corner._worldFunctionUI.AreGuildButtonsShown);

    /// <summary>Closes the stickers or the open menu of a unit. Returns false if neither is open.</summary>
    internal static bool CloseMenu()
    {
        if (UIMgr.instance.PanelOpened<WorldSelectEmojiUI>())
        {
            UIMgr.instance.ClosePanel<WorldSelectEmojiUI>();
            return true;
        }
        return Scene.FindAll<MapCorner>().Exists(static corner => corner._worldFunctionUI.CancelMenu());
    }

    protected override void Created()
    {
        this.Hear(SysMessageTypes.SMT_WorldMap_Enter, Enter);
        this.Hear(SysMessageTypes.SMT_WorldMap_Exit, () =>
        {
            Leave();
            var camera = WorldMapCameraImpl.GetInstance().cameraCtrl;
            camera.onZoomMin = camera.onZoomMax = null; // callbacks for the ends of the zoom range
        });
        this.Hear(SysMessageTypes.SMT_BuildingButtonClosed, () => _worldFunctionUI.HideUI()); // a building's button was clicked; on the map, only guilds have buildings
        // The result is 1 if the player accepts duels.
        this.HearResult(SysMessageTypes.SMT_WorldMap_SetPvpState, result => _worldFunctionUI.OnPvpStateSet(result == 1));
        this.Hear<GestureInfo>(SysMessageTypes.SMT_WorldMap_Gesture_Event, (source, gesture) =>
        {
            if (gesture.gestureType == EGestureType.SingleClick)
            {
                _worldFunctionUI.OnGesture((OpenSource)source, gesture);
            }
        });
        // Islands arrive by sailing (MoveArrived) or by a jump (TransferArrived).
        this.Hear<(ulong, PathData.ArrivedAttachment)>(SysMessageTypes.SMT_WorldMap_MoveArrived, arrival => OnArrived(arrival, _worldFunctionUI.OnHomeMoveArrived));
        this.Hear<(ulong, PathData.ArrivedAttachment)>(SysMessageTypes.SMT_WorldMap_TransferArrived, arrival => OnArrived(arrival, _worldFunctionUI.OnHomeTransferArrived));
        this.Hear<MSG_RESP_PVP_MAP_MATCH?>(SysMessageTypes.SMT_WorldMap_BorderlandMatch, ShowBorderlandMatch);
        this.Hear<ulong>(SysMessageTypes.SMT_WorldMap_TeamSnakeEvent, (stopsFollowing, userId) =>
        {
            if (stopsFollowing == 0 && userId == PlayerSys.OwnId && TeamController.singleton.HasTeam(userId))
            {
                _worldFunctionUI.HideUI(); // the island now follows the captain, so the menu can't send it anywhere
            }
        });
        if (SceneController.CurView == E_ViewStatus.WORLD)
        {
            Enter();
        }
    }

    /// <summary>Moves menus and labels along with their units.</summary>
    protected override void LateFrame()
    {
        var map = WorldMapSystem.Instance.currentMap;
        if (map != null && map.isEnter)
        {
            _worldFunctionUI.HoldCamera(); // keeps a unit with an open menu in its place on the screen
            if (SceneController.CurView is E_ViewStatus.WORLD or E_ViewStatus.TEAM_DUNGEON or E_ViewStatus.BORDERLAND)
            {
                _worldFunctionUI.OnUpdate();
            }
            WorldHUD_Creator.singleton.OnUpdate();
            _indicator.OnUpdate();
        }
    }

    protected override void Destroyed()
    {
        _worldFunctionUI.Free();
        _indicator.OnWorldMapExit();
    }

    private void Leave()
    {
        _worldFunctionUI.OnWorldMapExit();
        _indicator.OnWorldMapExit();
    }

    private void Enter()
    {
        _worldFunctionUI.OnWorldMapEnter(Controls.Get("GO_Base_World"));
        // A unit's name is hidden while it would lie behind one of the last three controls, or behind the caption of a button.
        WorldHUD_Creator.singleton.OnWorldMapEnter(Controls.Get("GO_WorldLabels"), Controls.Get("GO_PlayerInfo"), Controls.Get("GO_TR"), Controls.Get("Text_ServerTime"));
        foreach (var buttons in (string[])["GO_Activity_Base", "GO_Right", "GO_NormalShow", "GO_Friends", "GO_TeamCalls"])
        {
            foreach (var caption in Controls.Get(buttons).GetComponentsInChildren<Label>(includeInactive: true))
            {
                WorldHUD_Creator.singleton.AddInterfaceText(caption.Owner);
            }
        }
        _indicator.OnWorldMapEnter(Controls.Get("GO_Base_World"));
    }

    /// <summary>
    /// Shows the search for opponents in the borderland, and tells others in the chat. When a search has ended, starts the pause before the next one.
    /// </summary>
    /// <param name="match">The server's answer to the start of a search; null when the search has ended.</param>
    private void ShowBorderlandMatch(MSG_RESP_PVP_MAP_MATCH? match)
    {
        if (match == null || !BorderlandSys.GetInstance().isMatching)
        {
            _worldFunctionUI.OnBorderlandMatchCancel();
            return;
        }
        UIMgr.instance.OpenPanel<BorderlandMatchPanel>();
        var player = PlayerSys.GetInstance().GetPlayerData();
        // CurCnt is the number of players who are waiting for opponents.
        var link = ChatMsgFactory.GetHrefCode(HrefType.BorderlandMatch, match.CurCnt.ToString(), player.PosX.ToString(), player.PosY.ToString());
        ChatSys.GetInstance().RequestSendMsg((int)ChannelType.World, 0, link, ChatMsgType.Herf);
    }

    /// <summary>Calls the handler if the player's own island has arrived. Ignores other islands.</summary>
    private void OnArrived((ulong Id, PathData.ArrivedAttachment Purpose) arrival, Action<PathData.ArrivedAttachment> handle)
    {
        if (arrival.Id == PlayerSys.OwnId && Controls.Get("GO_Base_World").ActiveSelf)
        {
            handle(arrival.Purpose);
        }
    }
}
