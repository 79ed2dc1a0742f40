using Vantor.Game.WorldMap;
using Vantor.UI.World;

namespace Vantor.UI.Main;

/// <summary>
/// The small map on the main screen: a chart that shows the camera's position. When the player's server closes, this class opens the panel for choosing
/// another server.
/// </summary>
public sealed class MiniMapCorner : MainCorner
{
    private SceneObject _button = null!;

    /// <summary>The chart: a picture of the whole map, of which only a part is visible.</summary>
    private RectTransform _chart = null!;
    private Label _positionText = null!;

    /// <summary>The displayed position: column and row on the map, from 0.</summary>
    private Vector2Int _shownPosition;

    protected override void Created()
    {
        _button = Controls.Get("Btn_WorldMap");
        _chart = (RectTransform)_button.Controls().Get("Map").Transform;
        _positionText = _button.Controls().Get<Label>("Text_MapPos");
        Controls.OnClick("Btn_WorldMap", OnBtnMapClick);
        this.Hear(SysMessageTypes.SMT_WorldMap_Enter, ShowPosition);
        this.Hear(SysMessageTypes.SMT_WorldMap_Exit, () => _button.SetActive(false));
        this.Hear(SysMessageTypes.SMT_WorldMap_CameraPositionChanged, ShowPosition);
        this.Hear(SysMessageTypes.SMT_ChangeServer_ServerClose, static () => UIMgr.instance.OpenPanel<ServerCloseTips>());
    }

    private static void OnBtnMapClick()
    {
        switch (SceneController.CurView)
        {
            case E_ViewStatus.WORLD:
                UIMgr.instance.OpenPanel<MiniMapPanel_Main>();
                break;
            case E_ViewStatus.TEAM_DUNGEON:
                UIMgr.instance.OpenPanel<MiniMapPanel_MuiltDungeon>();
                break;
        }
    }

    /// <summary>Shows the camera's position. The chart moves below a fixed marker.</summary>
    private void ShowPosition()
    {
        var map = WorldMapSystem.Instance.currentMap;
        if (map == null || !map.isEnter || map is not (MainMap or MultiDungeonMap))
        {
            return; // there is no chart of other maps
        }
        if (!_button.ActiveSelf)
        {
            _button.SetActive(true);
            _button.Controls().Get<Image>("Map").Sprite = MiniMapBase.LoadChart(map, isSiege: false);
        }
        var position = map.GetUIFakePosByCurretnViewPos(); // "UIFakePos" is a position as players see it
        if (position != _shownPosition)
        {
            _shownPosition = position;
            _positionText.Text = $"X {position.x}   Y {position.y}";
            var fraction = new Vector2(position.x, position.y) / new Vector2(map.data.cellWidth, map.data.cellHeight);
            _chart.AnchoredPosition = (new Vector2(0.5f) - fraction) * MiniMapBase.MapShareOfChart * _chart.SizeDelta;
        }
    }
}
