using Vantor.UI.Main.BuildingTips;

namespace Vantor.UI.Main.BuildingButton;

/// <summary>The name and level above the selected building, in layouts and on guilds' territories.</summary>
public sealed class BuildingInfoButton : BuildingFunctionButton_Base
{
    /// <summary>Height of the resource bar at the top of the screen.</summary>
    private const float _resourceBarHeight = 56;

    /// <summary>The y coordinate of the lower edge of the resource bar.</summary>
    private float BarY => ((RectTransform)Transform.Parent!).Rect.Max.Y - _resourceBarHeight;

    /// <summary>The part of the screen that the name covers, in the units of the skin's parent.</summary>
    private Rect NameArea
    {
        get
        {
            var strip = (RectTransform)Controls.Get<Label>("Text_Name").Transform.Parent!;
            var corner = Transform.LocalPosition + strip.LocalPosition;
            return strip.Rect with { X = corner.X + strip.Rect.X, Y = corner.Y + strip.Rect.Y };
        }
    }

    /// <summary>Places the name above the building. Near the resource bar it is lowered, at most by its own height.</summary>
    public override void SetPosition(Vector2 position)
    {
        var self = (RectTransform)Transform;
        var highestBelowBar = BarY - self.Rect.Max.Y;
        base.SetPosition(position with { Y = Math.Clamp(highestBelowBar, position.Y - self.Rect.Height, position.Y) });
    }

    /// <summary>If the name covers countdowns, moves it above them or, if the resource bar is in the way, below them.</summary>
    public void AvoidCountdowns(BuildingTipMgr tips)
    {
        var area = NameArea;
        var y = tips.FindFreeY(area, isAbove: true);
        if (y + area.Height > BarY)
        {
            y = tips.FindFreeY(area, isAbove: false);
        }
        Transform.LocalPosition += new Vector3(0, y - area.Y, 0);
    }

    protected override void ShowFuncImage()
    {
        var guildBuilding = SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingBaseInfo(_BuildingData.BuildingId);
        var name = guildBuilding?.NameId ?? SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(_BuildingData.BuildingId)?.NameId ?? 0;
        var level = guildBuilding == null ? _BuildingData.Level + 1 : _BuildingData.Level; // the levels of the player's buildings count from 0
        Controls.Get<Label>("Text_Name").Text = $"{Text(name)} <color=#FFF770>{GameStringMgr.GetInstance().GetLv()}{Math.Max(level, 1)}</color>";
    }
}
