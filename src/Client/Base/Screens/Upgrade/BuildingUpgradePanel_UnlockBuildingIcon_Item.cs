using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>A cell with something that the next level of the core unlocks: a spell, or more buildings of a kind.</summary>
public sealed class BuildingUpgradePanel_UnlockBuildingIcon_Item : SkinPart
{
    /// <summary>The <see cref="CoreCrystalInfluenceInfo.ObjectType"/> of buildings.</summary>
    private const int _buildingType = 2;

    private int index;

    /// <summary>Raised when the cell is clicked; the argument is its index in the list.</summary>
    public event Action<int>? OnItemClickEvent;

    public void InitItem(int index, CoreCrystalInfluenceInfo info)
    {
        this.index = index;
        var isBuilding = info.ObjectType == _buildingType;
        var icon = Controls.Get<Image>("IconImg");
        icon.Sprite = isBuilding ? UIResourcesMgr.GetInstance().GetBuildingIcon_Small(info.ObjectId, icon: 1) : UIResourcesMgr.GetInstance().GetMagicIcon(info.ObjectId);
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        var coreLevel = BuildingSys.GetInstance().CoreLevel;
        // Spells are always new. Kinds of buildings are new if the core's current level or the next one unlocks them.
        var isNewKind = coreLevel >= 1 && table.GetBuildingMaxNum(info.ObjectId, coreLevel - 1) == 0;
        var isNew = !isBuilding || isNewKind;
        Controls.Get("ItemBg").SetActive(isBuilding);
        Controls.Get("Go_ImgNew").SetActive(isNew);
        Controls.Get("NumTxt").SetActive(!isNew);
        var allowedNow = table.GetBuildingMaxNum(info.ObjectId, coreLevel);
        Controls.Get<Label>("NumTxt").Text = $"x{info.Num - allowedNow}";
    }

    protected override void Created() => Controls.OnClick("ItemBtn", () => OnItemClickEvent?.Invoke(index));
}
