namespace Vantor.Game.WorldMap;

/// <summary>An arrow near the edge of the screen that points to the player's own home. A touch brings the camera back there.</summary>
public sealed class WorldMapIndicator_Home : SkinPart
{
    /// <summary>The arrow slides along the edge, unless it has far to go.</summary>
    private const float _slide = 0.3f;
    private const float _far = 220;

    private bool _lastShow;

    /// <param name="dir">From the middle of the screen. The arrow of the skin points down.</param>
    public void SetUIPos(Vector2 uiPos, Vector2 dir)
    {
        var place = (RectTransform)Transform;
        var isNear = _lastShow && Vector2.Distance(place.AnchoredPosition, uiPos) <= _far;
        place.AnchoredPosition = isNear ? Vector2.Lerp(place.AnchoredPosition, uiPos, _slide) : uiPos;
        Controls.Get("Bg").Transform.LocalEulerAngles = new Vector3(0, 0, MathF.Atan2(dir.X, -dir.Y) * 180 / MathF.PI);
    }

    public void Show(bool isShow)
    {
        _lastShow = isShow;
        Owner.SetActive(isShow);
    }

    protected override void Created() => Controls.OnClick("Bg", OnIndicatorClick);

    private static void OnIndicatorClick()
    {
        if (WorldMapSystem.Instance.currentMap is var map && map != null && map.data.homeLayerData.self is { } self)
        {
            map.LocatePosByServerPos(new Vector2Int(self.posX, self.posY));
            if (map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, self.userId) is { data.state: EUnitState.Move })
            {
                map.logic.LockCameraLookAtTarget(EUnitType.Home, self.userId);
            }
        }
    }
}
