using Vantor.Game.WorldMap;

namespace Vantor.UI.WorldMap;

/// <summary>The list of units at a tapped place. Choosing a unit has the same effect as tapping it.</summary>
public sealed class WorldSelectUnitUI : SkinPart
{
    private static readonly Vector2 _position = new(-40, -95);
    private static readonly Vector2 _positionInGuildHunt = new(-220, -95);

    private List<(ulong id, EUnitType unitType)> _unitList = [];
    private (ulong id, EUnitType unitType)? _curSelectItem;

    private InfiniteScrollView2 List => Controls.Get<InfiniteScrollView2>("Content");

    public void Show(List<(ulong id, EUnitType unitType)> units)
    {
        WorldFunctionUI.SetMainButtonsHidden(isHidden: true);
        Owner.SetActive(true);
        ((RectTransform)Controls.Get("Bg").Transform).AnchoredPosition = SceneController.CurView == E_ViewStatus.GUILDHUNTING ? _positionInGuildHunt : _position;
        _unitList = units;
        _curSelectItem = null;
        Layout.Rebuild((RectTransform)Transform);
        List.Init(units.Count, Controls.Get("SelectUnitItem"));
        if (units.Count > 0)
        {
            OnItemClick(units[0]);
        }
    }

    /// <summary>Hides the list. Returns whether it was open.</summary>
    public bool Hide()
    {
        if (!Owner.ActiveSelf)
        {
            return false;
        }
        WorldFunctionUI.SetMainButtonsHidden(isHidden: false);
        Owner.SetActive(false);
        return true;
    }

    protected override void Created()
    {
        Controls.Get("SelectUnitItem").SetActive(false);
        List._OnItemShow += (cell, index) =>
        {
            var (id, type) = _unitList[index];
            var row = cell.GetOrAddComponent<WorldSelectUnitItem>();
            row.Init(id, type, item => OnItemClick((item.id, item.type)));
            row.Select(_curSelectItem == _unitList[index]);
        };
    }

    private void OnItemClick((ulong id, EUnitType unitType) unit)
    {
        if (_curSelectItem == unit)
        {
            return;
        }
        _curSelectItem = unit;
        foreach (var cell in List.ItemList)
        {
            if (cell.TryGetComponent<WorldSelectUnitItem>(out var row))
            {
                row.Select((row.id, row.type) == unit);
            }
        }
        var tap = new GestureInfo { id = unit.id, gestureType = EGestureType.SingleClick, unitType = unit.unitType };
        Post(SysMessageTypes.SMT_WorldMap_Gesture_Event, (int)OpenSource.SelectUnitUI, tap);
    }
}
