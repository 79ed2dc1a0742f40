using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;

namespace Vantor.UI.Build;

/// <summary>The panel that presents new kinds of buildings. A click on the background shows the next one.</summary>
public sealed class UnLockNewBuildingPanel : UIBase_Input
{
    private const string _skillButton = "Button_Kill";

    /// <summary>The button that shows the building's roles in battle, such as healer, and explains them.</summary>
    private const string _rolesButton = "HeroPositionList";

    /// <summary>The kinds that are still to be presented, with the visible one first.</summary>
    private readonly List<int> newBuildingIdList = [];

    /// <summary>The skill of the visible building; null if it has none.</summary>
    private SkillInfo? skillInfo;

    /// <summary>How many kinds are presented in total.</summary>
    private int _count;

    /// <summary>True, so that the panel stays open when another dialog opens.</summary>
    public override bool StaysOpen => true;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.prefab.UnLockNewBuildingPanel_prefab;

    public override void OnCreate()
    {
        Controls.Get<Button>("Button_Bg").Clicked.Add(ShowNext);
        Controls.OnClick(_skillButton, ShowSkill);
    }

    /// <summary>Starts the presentation of these kinds of buildings.</summary>
    public void OpenView(List<int> buildingIds)
    {
        newBuildingIdList.Clear();
        newBuildingIdList.AddRange(buildingIds);
        _count = newBuildingIdList.Count;
        ShowBuildingInfo(newBuildingIdList[0]);
    }

    public void ShowBuildingInfo(int buildingId)
    {
        if (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(buildingId, Level: 0) is not { } info)
        {
            return;
        }
        var building = info.aBuildingBaseInfo;
        SkinObject.GetComponent<Image>()!.Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Build/BuildingInfo/Sprite/Bg/", $"InfoBg{building.Race}.png");
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetBuildingIcon_Small_ByLevel(buildingId, level: 0);
        Controls.Get<Label>("Text_Place").Text = _count > 1 ? $"{_count - newBuildingIdList.Count + 1}/{_count}" : ""; // such as "1/3"
        Controls.Get<Label>("Text_Name").Text = Text(building.NameId);
        Controls.Get<Label>("Text_Race").Text = GetRaceText(building.Race);
        Controls.Get<Label>("Text_Desc").Text = Text(building.TextId);
        var requirement = BuildingAllowance.GetKindLimitReason(buildingId); // why the player can't build this kind, such as a low core level; null if they can
        Controls.Get("Text_When").SetActive(requirement != null);
        Controls.Get<Label>("Text_When").Text = requirement ?? "";
        Controls.Get("Btn_Race_Icon").GetOrAddComponent<RaceCtrl>().Show(building.Race);
        Controls.Get(_rolesButton).GetOrAddComponent<HeroPositionCtrl>().Show(building);
        skillInfo = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(info.aBuildingLevelInfo.Skill);
        Controls.Get(_skillButton).SetActive(skillInfo != null);
        if (skillInfo != null)
        {
            Controls.Get<Image>(_skillButton).Sprite = UIResourcesMgr.GetInstance().GetSkillIcon_Large(skillInfo.Mark);
        }
    }

    private void ShowNext()
    {
        newBuildingIdList.RemoveAt(0);
        if (newBuildingIdList.Count == 0)
        {
            Close();
            return;
        }
        ShowBuildingInfo(newBuildingIdList[0]);
    }

    private void ShowSkill()
    {
        var tip = UIMgr.instance.OpenPanel<SkillTip>();
        tip.ShowBuildingSkill(skillInfo!.Id, newBuildingIdList[0]);
        tip.SetTarget(Controls.Get(_skillButton));
    }
}
