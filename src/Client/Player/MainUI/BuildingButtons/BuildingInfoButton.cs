namespace Vantor.UI.Main.BuildingButton;

/// <summary>The name and level above the selected building, in layouts and on guilds' territories.</summary>
public sealed class BuildingInfoButton : BuildingFunctionButton_Base
{
    /// <summary>Height of the countdown for work on a building. The name is placed above it.</summary>
    private const float _countdownHeight = 22;

    /// <summary>Height of the resource bar at the top of the screen.</summary>
    private const float _resourceBarHeight = 56;

    /// <summary>Returns the part of the screen that a long name covers if the skin is at this position.</summary>
    internal static Rect GetNameArea(Vector2 position) => new(position.X - 130, position.Y + 20, 260, 36);

    /// <summary>Places the name above the building. Near the resource bar it is lowered, at most by its own height.</summary>
    public override void SetPosition(Vector2 position)
    {
        var self = (RectTransform)Transform;
        var highestBelowBar = ((RectTransform)Transform.Parent!).Rect.Max.Y - _resourceBarHeight - self.Rect.Max.Y;
        var y = _BuildingData is { EndTime: > 0 } ? position.Y + _countdownHeight : position.Y;
        base.SetPosition(position with { Y = Math.Clamp(highestBelowBar, y - self.Rect.Height, y) });
    }

    protected override void ShowFuncImage()
    {
        var guildBuilding = SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingBaseInfo(_BuildingData.BuildingId);
        var name = guildBuilding?.NameId ?? SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(_BuildingData.BuildingId)?.NameId ?? 0;
        var level = guildBuilding == null ? _BuildingData.Level + 1 : _BuildingData.Level; // the levels of the player's buildings count from 0
        Controls.Get<Label>("Text_Name").Text = $"{Text(name)} <color=#FFF770>{GameStringMgr.GetInstance().GetLv()}{Math.Max(level, 1)}</color>";
    }
}
