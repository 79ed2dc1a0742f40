namespace Vantor.UI.Build.Info;

/// <summary>A tip with the picture of a building's skill.</summary>
public sealed class BuildingInfo_SkillTips : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.BuildingInfo.Prefab.BuildingInfo_SkillTips_prefab;

    public void ShowTipView(SkillInfo skillInfo) =>
        Controls.Get<Image>("Image_Skill").Sprite = UIResourcesMgr.GetInstance().GetSkillIcon_Large(skillInfo.Mark);
}
