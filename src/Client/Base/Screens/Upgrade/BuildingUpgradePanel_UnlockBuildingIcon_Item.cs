using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>Something that the next level of the core unlocks.</summary>
public sealed class BuildingUpgradePanel_UnlockBuildingIcon_Item : SkinPart
{
    /// <summary>The type of buildings in <see cref="CoreCrystalInfluenceInfo"/>.</summary>
    private const int _buildingType = 2;

    /// <summary>The kind of the core.</summary>
    private const int _core = 1;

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
        var coreLevel = BuildingSys.GetInstance().GetBuildingLevel(_core);
        // Spells are always marked as new. A kind of building is marked twice: when the next level allows the first one, and once more a level later.
        var wasLocked = coreLevel >= 1 && table.GetBuildingMaxNum(info.ObjectId, coreLevel - 1) == 0;
        var isNew = !isBuilding || wasLocked;
        Controls.Get("ItemBg").SetActive(isBuilding);
        Controls.Get("Go_ImgNew").SetActive(isNew);
        Controls.Get("NumTxt").SetActive(!isNew);
        Controls.Get<Label>("NumTxt").Text = $"x{info.Num - table.GetBuildingMaxNum(info.ObjectId, coreLevel)}";
    }

    protected override void Created() => Controls.OnClick("ItemBtn", () => OnItemClickEvent?.Invoke(index));
}
