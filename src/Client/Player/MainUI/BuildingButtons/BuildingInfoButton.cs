namespace Vantor.UI.Main.BuildingButton;

/// <summary>Name and level over a building whose buttons don't tell them.</summary>
public sealed class BuildingInfoButton : BuildingFunctionButton_Base
{
    /// <summary>How high the countdown of the work on a building is. The name stands above it.</summary>
    private const float _countdown = 22;

    /// <summary>The bar of resources along the top of the screen.</summary>
    private const float _bar = 56;

    /// <summary>Over a roof near the top of the screen it comes down, as far as it is high.</summary>
    public override void SetPosition(Vector2 place)
    {
        var self = (RectTransform)Transform;
        var highest = ((RectTransform)Transform.Parent!).Rect.Max.Y - _bar - self.Rect.Max.Y;
        var y = _BuildingData is { SecondsLeft: > 0 } ? place.Y + _countdown : place.Y;
        base.SetPosition(place with { Y = Math.Clamp(highest, y - self.Rect.Height, y) });
    }

    protected override void ShowFuncImage()
    {
        var ofGuild = SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingBaseInfo(_BuildingData.BuildingId);
        var name = ofGuild?.NameId ?? SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(_BuildingData.BuildingId)?.NameId ?? 0;
        var level = ofGuild == null ? _BuildingData.Level + 1 : _BuildingData.Level;
        Controls.Get<Label>("Text_Name").Text = $"{Text(name)} <color=#FFF770>{GameStringMgr.GetInstance().GetLv()}{Math.Max(level, 1)}</color>";
    }
}
