namespace Vantor.UI.Main.BuildingButton;

/// <summary>Name and level over a building whose buttons don't tell them.</summary>
public sealed class BuildingInfoButton : BuildingFunctionButton_Base
{
    /// <summary>How high the countdown of the work on a building is. The name stands above it.</summary>
    private const float _countdown = 22;

    public override void SetPosition(Vector2 place) => base.SetPosition(_BuildingData is { SecondsLeft: > 0 } ? place + new Vector2(0, _countdown) : place);

    protected override void ShowFuncImage()
    {
        var ofGuild = SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingBaseInfo(_BuildingData.BuildingId);
        var name = ofGuild?.NameId ?? SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(_BuildingData.BuildingId)?.NameId ?? 0;
        var level = ofGuild == null ? _BuildingData.Level + 1 : _BuildingData.Level;
        Controls.Get<Label>("Text_Name").Text = $"{Text(name)} <color=#FFF770>{GameStringMgr.GetInstance().GetLv()}{Math.Max(level, 1)}</color>";
    }
}
