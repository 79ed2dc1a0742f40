using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>Something that the next level of the core brings.</summary>
public sealed class BuildingUpgradePanel_UnlockBuildingIcon_Item : Component
{
    private const int _building = 2;
    private const int _core = 1;

    private ControlIndex _controls = null!;
    private int index;

    public event Action<int>? OnItemClickEvent;

    public void InitItem(int index, CoreCrystalInfluenceInfo info)
    {
        this.index = index;
        var isBuilding = info.ObjectType == _building;
        var icon = _controls.Get<Image>("IconImg");
        icon.Sprite = isBuilding ? UIResourcesMgr.GetInstance().GetBuildingIcon_Small(info.ObjectId, 1) : UIResourcesMgr.GetInstance().GetMagicIcon(info.ObjectId);
        var (table, coreLevel) = (SchemeMgr.singleton.GetBuildingInfoMgr(), BuildingSys.GetInstance().GetBuildingLevel(_core));
        var isNew = !isBuilding || (coreLevel >= 1 && table.GetBuildingMaxNum(info.ObjectId, coreLevel - 1) == 0);
        _controls.Get("ItemBg").SetActive(isBuilding);
        _controls.Get("Go_ImgNew").SetActive(isNew);
        _controls.Get("NumTxt").SetActive(!isNew);
        _controls.Get<Label>("NumTxt").Text = $"x{info.Num - table.GetBuildingMaxNum(info.ObjectId, coreLevel)}";
    }

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        _controls.OnClick("ItemBtn", () => OnItemClickEvent?.Invoke(index));
    }
}
