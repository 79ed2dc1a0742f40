using GuildMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;
using Vantor.UI.World;

namespace Vantor.UI.Guild;

/// <summary>The mini-map of the hunting ground, with the player's team and the state of the hunt.</summary>
public sealed class GuildHuntMiniMap : UIBase_Main
{
    /// <summary>Size of the control that contains the flags, before the skin enlarges it.</summary>
    private readonly Vector2 mapSize = new(255, 255);

    /// <summary>The flags of the player and of the team on the mini-map.</summary>
    private PlayerFlags _playerFlags = null!;

    /// <summary>The position that is shown; null before the first one.</summary>
    private Vector2Int? _shownPosition;

    private static Rect worldMapRange => WorldMapSystem.Instance.currentMap!.data.range;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Hunt.Prefab.GuildHuntMiniMap_prefab;

    public override bool HideLastPanel() => false; // doesn't hide the main screen

    public override void OnCreate()
    {
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Controls.Get<Image>("Map").Sprite = AssetBundleLoader.GetInstance().SyncLoadAsset<Sprite>(ABResourcesFolder.GetInstance().UI.WorldMap.Icon.HuntChart_png);
        _playerFlags = new PlayerFlags(this, Controls.Get("Flag_Player"), GetUIPos);
        var state = Controls.Get("GO_State").AddComponent<GuildHuntStateUI>();
        state.Init(Controls);
        this.Hear<List<ST_GUILD_HUNT_GUILD_INFO>>(SysMessageTypes.SMT_GuildHunt_Rank, state.RefreshState);
        if (GuildHuntingSys.GetInstance().curHuntInfo?.ActivitySeesion is { Weekday: > 0 } session) // the weekday is 0 while no hunt is running
        {
            Controls.Get("Text_Time").AddComponent<TimeTextCtrl>().ShowTime(
                GuildHuntPanel.GetLeftTime(session.Weekday, session.Hour, HuntTexts.huntConfigInfo.During), styleTxt: Text(SharedTexts.EventEndsIn));
        }
    }

    /// <summary>Returns the point on the mini-map for a position in the world.</summary>
    public Vector2 GetUIPos(Vector3 worldPos) => (new Vector2(worldPos.X, worldPos.Z) / worldMapRange.Size * mapSize) - (mapSize / 2);

    protected override void LateFrame()
    {
        var map = WorldMapSystem.Instance.currentMap;
        if (map == null)
        {
            return;
        }
        UpdateSelfPos(map);
        if (SceneController.CurView == E_ViewStatus.GUILDHUNTING)
        {
            _playerFlags.Move();
        }
    }

    /// <summary>Shows the player's coordinates.</summary>
    private void UpdateSelfPos(MapBase map)
    {
        var position = map.GetUIFakePosByServerWorldPos(PlayerSys.GetInstance().GetUserPos());
        if (position != _shownPosition)
        {
            _shownPosition = position;
            Controls.Get<Label>("Text_Pos").Text = $"X:{position.x} Y:{position.y}";
        }
    }
}
