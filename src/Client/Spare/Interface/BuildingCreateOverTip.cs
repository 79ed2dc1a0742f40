using Vantor.UI.UIAnimation;

namespace Vantor.UI.Main.BuildingTips;

/// <summary>The banner that celebrates a new building or a building's new level. It closes by itself.</summary>
public sealed class BuildingCreateOverTip : UIBase_Msg
{
    public BuildingCreateOverTip()
    {
        OpenAnimatonId = -1; // no animations except that of the banner
        CloseAnimatonId = -1;
        BloackRay = false; // clicks reach what is behind the banner
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Main.BuilidngTips.Prefab.BuildingCreateOverTip_prefab;

    /// <param name="level">The new level, from 0.</param>
    public void Show(int building, int level)
    {
        const int newBuildingText = 150009;
        const int bannerAnimation = 1; // its index in the skin
        if (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(building, level) is not { } info)
        {
            Close();
            return;
        }
        var before = level == 0 ? 0 : info.aBuildingBaseInfo.BuildingLevelInfoList[level - 1].ComPow;
        Controls.Get<Label>("Text_Title").Text = Text(level == 0 ? newBuildingText : SharedTexts.PowerUp);
        Controls.Get<Label>("Text_Power_Add").Text = $"+{info.aBuildingLevelInfo.ComPow - before}";
        Controls.Get<Label>("Text_Name").Text = $"{Text(info.aBuildingBaseInfo.NameId)}{GameStringMgr.GetInstance().GetLv()}{level + 1}";
        Controls.Get("GO_Banner").GetComponent<UIAnimationCtrl>()!.Play(bannerAnimation, _ => Close());
    }
}
