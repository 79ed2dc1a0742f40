using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build.Info;

/// <content>The part about the looks of the core, and the skill of a building.</content>
public sealed partial class BuildingInfoPanel
{
    /// <summary>The core's ChangeType in the building table. Kinds with the same ChangeType can be changed into each other.</summary>
    private const int _coreChangeType = 1;

    /// <summary>The looks ("skins") of the core. Each of them is a kind of building.</summary>
    private readonly List<BuildingBaseInfo> buildingSkinInfoList = [.. Table.GetBuildingListByChangeType(_coreChangeType).OrderBy(static look => look.Id)];

    /// <summary>The cells of the looks, in the same order.</summary>
    private readonly List<BuildingInfo_SkinItem> skinItemScriptList = [];

    /// <summary>The core's kind of building when the panel was last updated. Each look of the core is a kind of its own.</summary>
    private int _coreKind = BuildingSys.GetInstance().GetCenterBuildingData()?.BuildingId ?? 0;

    /// <summary>Fills the list of the core's looks ("skins").</summary>
    private void ShowCoreSkin()
    {
        var list = Controls.Get("Content").DestroyAllChildNow();
        skinItemScriptList.Clear();
        foreach (var (index, look) in buildingSkinInfoList.Index())
        {
            var cell = Cells.Add(list, ABResourcesFolder.GetInstance().UI.Build.BuildingInfo.Prefab.BuildingInfo_SkinItem_prefab);
            var item = cell.Owner.AddComponent<BuildingInfo_SkinItem>();
            item.ButtonItemClickEvent += ChooseLook;
            item.ButtonUseClickEvent += UseLook;
            item.InitItem(index, look, look.Id == _coreKind);
            skinItemScriptList.Add(item);
        }
    }

    /// <summary>Shows the core with the selected look, even if the look is still locked.</summary>
    private void ChooseLook(int index)
    {
        if (BuildingSys.GetInstance().GetCenterBuildingData() is { } core && Table.GetBuildingInfo(buildingSkinInfoList[index].Id, core.Level) is { } info)
        {
            ShowModel(info, core.Level, isHeroCamp: false);
        }
        foreach (var item in skinItemScriptList)
        {
            item.SetSelected(item == skinItemScriptList[index]);
        }
    }

    private void UseLook(int index) =>
        BuildingSys.GetInstance().ChangeBuilding(BuildingSys.GetInstance().GetCenterBuildingData()!.IndexId, buildingSkinInfoList[index].Id);

    private void ShowBuildingSkill(SkillInfo skill)
    {
        var cell = Cells.Add(Controls.Get("GO_SkillItem").DestroyAllChildNow(), ABResourcesFolder.GetInstance().UI.Build.BuildingInfo.Prefab.BuildingInfo_SkillItem_prefab);
        cell.Owner.AddComponent<BuildingInfo_SkillItem>().ShowSkill(skill, buildingId);
    }

    /// <summary>Shows the core with its new look, or updates the panel when builders have begun or finished their work.</summary>
    private void RefreshBuilding(BuildingData? data)
    {
        if (BuildingSys.GetInstance().GetCenterBuildingData() is { } core && core.BuildingId != _coreKind)
        {
            _coreKind = core.BuildingId;
            _sortedKinds.Refresh();
            Selected_BuildingDataList = _sortedKinds.GetBuildingData();
            ShowBuildingInfo(Table.IsCenterBuilding(buildingId) ? core.BuildingId : buildingId); // with a slow server, the player can already look at another kind
            Toast(SharedTexts.LookApplied);
        }
        else if (data != null && data == _shownUpgradableBuilding)
        {
            ShowBuildingInfo(buildingId);
        }
    }
}
