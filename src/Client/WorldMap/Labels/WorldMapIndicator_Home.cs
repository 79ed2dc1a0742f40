namespace Vantor.Game.WorldMap;

/// <summary>The arrow near the edge of the screen that points to the player's own island.</summary>
public sealed class WorldMapIndicator_Home : SkinPart
{
    /// <summary>Whether the arrow was visible in the last frame.</summary>
    private bool _lastShow;

    /// <param name="dir">Direction from the centre of the screen to the island.</param>
    public void SetUIPos(Vector2 uiPos, Vector2 dir)
    {
        ((RectTransform)Transform).GlideTo(uiPos, _lastShow);
        Controls.Get("Bg").Transform.LocalEulerAngles = EdgeSign.GetRotation(dir);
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
                map.LockCameraLookAtTarget(EUnitType.Home, self.userId);
            }
        }
    }
}
