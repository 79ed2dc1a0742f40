namespace Vantor.UI.Main.BuildingButton;

/// <summary>Name and level over a building whose buttons don't tell them.</summary>
public sealed class BuildingInfoButton : BuildingFunctionButton_Base
{
    protected override void ShowFuncImage()
    {
        var ofGuild = SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingBaseInfo(_BuildingData.BuildingId);
        var name = ofGuild?.NameId ?? SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(_BuildingData.BuildingId)?.NameId ?? 0;
        var level = ofGuild == null ? _BuildingData.Level + 1 : _BuildingData.Level;
        Controls.Get<Label>("Text_Name").Text = $"{Text(name)} <color=#FFF770>{GameStringMgr.GetInstance().GetLv()}{Math.Max(level, 1)}</color>";
    }
}
